// The daily card flip: three cards out of nine, one to turn for free, the others for coins or an advert.
//
// A card is the player's from the moment he turns it or pays for it: it is written into the journal then, with the mark
// that today's prize is taken. For an advert's flip the next card stands in there until he chooses. The payout
// at the end takes all out again.
#pragma once

#include <optional>
#include <vector>

#include "economy/RewardManager.h"
#include "engine/objects/Object.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/shell/TouchHold.h"

class AlphaGroup;
class DailyRewardCard;
class LocalizedText;

class DailyRewardCardManager : public Component {
 public:
  static constexpr int kPrice = 1000;  // coins, for both other cards

  Ref<AlphaGroup> content;
  std::vector<Ref<DailyRewardCard>> cards;  // nine; after the deal the three that lie on the table
  Ref<Object> title;
  Ref<LocalizedText> tips;
  Ref<Object> claimText, buyButton, adsButton, CloseBtn;
  Ref<Object> laterButton;                // until a card is turned
  Ref<AlphaGroup> backBlack, frontBlack;  // behind all, and right behind the card that turns
  Ref<Object> formerPanel, ballEffect;    // where the rewards gather before they fly, and the light around each
  std::vector<Vec2> linePositions;        // there: two for a pair, then three for a row
  FIELDS(DailyRewardCardManager, content, cards, title, tips, claimText, buyButton, adsButton, CloseBtn, laterButton,
         backBlack, frontBlack, formerPanel, ballEffect, linePositions)
  METHODS(DailyRewardCardManager, OnBuyMoreflipClick, AdsflipSuccess, OnCloseBtnClick, PutOff)

  void Show();  // only the first call deals
  void OnBuyMoreflipClick();
  void AdsflipSuccess();
  void OnCloseBtnClick();
  void PutOff();  // the cards wait behind the map's button

  // ----- for the cards
  bool IsCanflip();  // uses a flip, if there is one
  void TakeReward(DailyRewardCard& card);
  std::optional<TouchHold> hold;  // while one turns, and from the payout on

  void Frame() override;

 private:
  enum class State { New, Dealt, Offered, Paying };

  // ----- the rules: DailyRewardCardManager.cpp
  void Draw();
  void AlterflipNum(int num);
  void KeepWon();
  void ForceBuyActive();
  Routine FlipTheRest();
  Routine RevealTheRest();
  Routine AllCardFlipAndGetReward();

  // ----- what is seen: DailyRewardCardManagerMotion.cpp
  void InitStartAndFly(const std::vector<Vec3>& places, const std::vector<Vec3>& angles);
  Routine PulseNumber();
  Routine FirstFlipOver();
  void PlaceOffers();
  void ButtonOut();
  void Darken();
  ItemObjects GatherRewards();

  State state = State::New;
  int flipNum = 1;
  ItemPackage tempData;  // what is won so far
  bool hasPayed = false, tryGetAds = false, usingBlackImg = false;
  double upblack = 0, buyButtonX = 0;
};

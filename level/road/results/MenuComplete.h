// The win screen: the score counts up, the stars land, the coins wait to be collected.
// Its ceremony stands in MenuComplete.cpp; the coins and the way on in MenuCompleteCoins.cpp.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Static.h"
#include "foundation/player/ClientNotifier.h"
#include "ui/kit/Palette.h"
#include "ui/shell/hub/MenuParts.h"

class Button;
class CommonMenuWin;
class Image;
class MenuWinBonusReward;
class MenuWinShopUI;
class Skeleton;
class Sprite;
class Text;

class MenuComplete : public MenuAnimationPanel {
 public:
  using Action = std::function<void()>;

  static MenuComplete* Instance() { return instance->Get(); }

  Ref<Object> panel, levelNum;
  Ref<Text> score;
  Ref<Object> scorePlate;
  Ref<Skeleton> winningStar, winningGlow;
  Ref<Object> confetti;
  Ref<Button> BGBtn;
  Ref<Object> coinTile, rewardCoin;  // the tile in the row of rewards; its icon, to which the amount belongs
  Ref<Text> addMoneyText;            // an event's line may put its own here
  Ref<Object> claimAreaOld, claimBtn, continueBtn, videoBtn, vipIcon;
  Ref<Text> doubleImgOld;  // "x2", on the advert's button
  Ref<Image> BtnImage;     // that button, in one of two looks
  std::vector<Asset<Sprite>> RecordSprites;
  std::vector<Palette> RecordColors;
  Ref<Object> gems;  // where the coins fly to
  Ref<Object> bannerImage;
  OptionalRef<Object> starChest;
  Ref<Skeleton> firstPassMedal;
  Ref<Object> firstPassEffect;
  Ref<CommonMenuWin> commonMenuWin;
  Ref<MenuWinShopUI> winOffer;
  FIELDS(MenuComplete, panel, levelNum, score, scorePlate, winningStar, winningGlow, confetti, BGBtn, coinTile,
         rewardCoin, addMoneyText, claimAreaOld, claimBtn, continueBtn, videoBtn, vipIcon, doubleImgOld, BtnImage,
         RecordSprites, RecordColors, gems, bannerImage, starChest, firstPassMedal, firstPassEffect, commonMenuWin,
         winOffer)
  METHODS_ON(MenuComplete, MenuAnimationPanel, OnClaimClick, RewardMoneyFlyToTarget, OnBuySubscriptionClick)

  int iAddMoney = 0;  // before any multiplication
  bool isDouble = false;
  bool hasOver = false;  // the coins were collected

  void OnFinished() override;  // the panel has opened
  void SkipWinMenuAnim();

  int WinMoney();  // also notes the stars that are to fly
  void OnWatchVideo();
  void OnBuySubscriptionClick();
  void CheckSubscriptionDoubleCoin();
  void DestoryBuyPanel();
  void OnClaimClick() { RewardMoneyFlyToTarget(false); }
  void RewardMoneyFlyToTarget(bool isForceBackToMap);

  void Observe(Observers& on) { on(NotifyType::ShopSubscription, this, &MenuComplete::OnMembershipBought); }
  void Wake() override;
  void OnEnable() override;

  // Nothing in the game calls this.
  // True when the bonus panel has taken the screen's place. The action runs when the player has left that.
  bool IsFourRewardPanel(Action action);

 private:
  static int Stars();
  static int StarsBefore();
  static bool IsFirstChallengeTry();
  void DressForDifficulty();
  void ApplyQuickNextLevel();
  Routine CountScore();
  Routine ShowStars();
  void ShowStarChest();
  bool EarnsMedal() const;
  Routine ShowMedal();

  void ShowCoins();
  void CloseEmptyRow();
  void OnMembershipBought();
  void Multiply();
  Routine ShowAddDoubleMoney();
  void PayAndFly(Action landed);
  void CountClearance();
  void GoOn(bool mayStartNext);
  void TryGullinburstiAnim(Action then);
  void HideAllButShade();

  static inline Static<Ref<MenuComplete>> instance;
  RoutineHandle menuWinAnimCor, menuWinScoreCor;
  Action menuWinEndAction;  // in place of the way to the map
  Ref<MenuWinBonusReward> bonusPanel;
  bool hasOpened = false, isSkipped = false, showsCoins = false, hasShownChest = false;
};

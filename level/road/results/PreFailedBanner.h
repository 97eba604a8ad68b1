// The offer to go on when the moves have run out: for coins, or for an advert. Who declines is shown once what he would
// lose. It lasts for one play of a level; the continues themselves are AnimationManager's.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Question.h"
#include "engine/core/Static.h"
#include "ui/shell/hub/MenuParts.h"

class Image;
class ItemPackage;
class Sprite;
class Template;
class Text;

// The line that names what giving up costs.
class PrefailedBannerTipsPanel : public Component {
 public:
  ENUM_IN_CLASS(PrefailType, Life, Gem, GemBlue, None)

  Ref<Object> loseLifeTipText, lostGemTipText, lostGemBlueTipText;
  FIELDS(PrefailedBannerTipsPanel, loseLifeTipText, lostGemTipText, lostGemBlueTipText)

  static PrefailType Stake();  // of the level that is played
  void OnOpen();
};

class PreFailedBanner : public MenuAnimationPanel {
 public:
  static constexpr int Max_CanShow_ItemNum = 2;
  static constexpr const char* SELECTCONNECT_FIRST_FAILED = "SelectConnectFirstFailed";
  static inline Static<std::function<Asset<Template>()>> winningStreakLoad;  // shown in place of targetPanel
  static inline Static<std::function<void()>> failAction;                    // once, when the player gives up
  static inline Question<void(Object& holder)> addOffers;                    // each an ICanPrefailLoad
  static inline Question<bool(Object& holder)> showsPost;                    // in place of those, or chosen among them

  Ref<PrefailedBannerTipsPanel> targetPanel;
  Ref<Image> failImage, panelTitleImage;
  std::vector<Asset<Sprite>> pictures;     // of the goals: flee, rescue, clear
  std::vector<Asset<Sprite>> titleSprite;  // usual, at a challenge's first try
  Ref<Object> character, moreMoveIcon, describeObj;
  Ref<Object> SpecialText, SpecialItemParent, challengeText, challengeItemParent;
  Ref<Object> newCoinBuyPanel, secondNewCoinBuyPanel;  // what the second purchase brings; what later ones do
  Ref<Text> coinCostText;
  Ref<Object> coinBar, videoImg, buyBallsImg;
  Ref<Object> offerHolder;  // below the frame
  FIELDS(PreFailedBanner, targetPanel, failImage, panelTitleImage, pictures, titleSprite, character, moreMoveIcon,
         describeObj, SpecialText, SpecialItemParent, challengeText, challengeItemParent, newCoinBuyPanel,
         secondNewCoinBuyPanel, coinCostText, coinBar, videoImg, buyBallsImg, offerHolder)
  METHODS_ON(PreFailedBanner, MenuAnimationPanel, OnRestartGameClick, OnWatchVideoClick, OnCloseClick)

  int coinBuyStepsTime = 0;  // 0 to 4: how far the price has risen
  int canWatchVideo = 1;     // continues for an advert that are left

  void Show();
  void OnRestartGameClick();
  void OnWatchVideoClick();
  void OnCloseClick();

  static bool isChallengeLevel();  // at its first try
  static ItemPackage GetSpecialData();
  void ShowNormalFailPanel();
  bool ShowSpecialFailPanel();  // false when nothing would be lost
  static void RecordFailedCount();

  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  int Price() const;
  void OfferAdvert();
  void ShowRisenPrice();
  void OnContinueBought();
  void ShowOffer();
  bool ShowExtraTip();
  void HideOffers();

  bool IsHasShowSpecialPanel = false;
  double warnedAt = 0;  // real time: then it was shown
  Ref<Object> winningStreakPanel, extraTipPanel;
};

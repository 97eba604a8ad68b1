// The panel between the map and a level: its goal, its stars, what it pays, the boosters and the play button. In a
// level it offers the retry after a fail, or, in the state ContinuePlay, the next level. MenuManager makes and shows
// it.
#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "level/plan/LevelDifficult.h"
#include "level/road/start/MenuPlayHooks.h"
#include "ui/kit/Palette.h"

class Counter;
class Image;
class ItemPackage;
class ItemSlot;
class LocalizedText;
class MenuPlayFirstTip;
class Observers;
class PanelTheme;
class SelectBoostItem;
class Text;

// What is shown only for one kind of panel.
struct MenuPlayTitle {
  LevelLocalBtnType levelLocalBtnType = LevelLocalBtnType::None;
  std::vector<Ref<Object>> objs;
  FIELDS(MenuPlayTitle, levelLocalBtnType, objs)
};

class MenuPlay : public Component, public MenuPlayHooks {
 public:
  struct Look {
    Palette frame = Palette::Blue, ribbon = Palette::Red;
    FIELDS(Look, frame, ribbon)
  };

  // ----- the level
  Ref<PanelTheme> theme;
  std::vector<Look> looks;  // by difficulty
  Palette halloweenRibbon = Palette::Orange, peakRankRibbon = Palette::Teal;
  Ref<Counter> TitleText;
  std::vector<MenuPlayTitle> menuPlayTitles;
  Ref<Object> StarsParent, starArea;
  std::vector<Ref<Object>> stars;
  Ref<Object> gemAtStake;
  Ref<Text> TargetText;
  Ref<LocalizedText> targetCaption;
  std::vector<Ref<Object>> targetImages;  // flee, rescue, clear
  Ref<Object> extraTargetArea, difficultBar, extraDifficultBar;
  std::vector<Ref<Object>> showGameObject;             // only at the first try of a challenge
  std::vector<Ref<Object>> hopefulParts, failedParts;  // one or the other
  Ref<Object> tipPanel;
  // ----- what it pays
  Ref<Object> DiffcultRewardParent, promisePlace;  // one or the other: an event's own promise lies over the latter
  std::vector<Ref<Object>> DiffcultRewards;        // an emblem by difficulty
  Ref<ItemSlot> coinReward, itemReward;
  Ref<Object> firstTryBanner, firstTipBtn;
  Ref<MenuPlayFirstTip> firstTip;
  Ref<Object> challengeRewardParent;
  Ref<Image> blackening;  // what the challenge's guide points at
  // ----- the start
  std::vector<Ref<SelectBoostItem>> selectBoostItems;
  Ref<Object> normalPlay, playButton, playWithVideoButtonNew, VideoButtonNew, retryNewButton, RetryVideoBtn;
  Ref<Object> lifePackage, postHolder;  // below the panel; never both
  FIELDS(MenuPlay, gemAtStake, theme, looks, halloweenRibbon, peakRankRibbon, TitleText, menuPlayTitles, StarsParent,
         starArea, stars, TargetText, targetCaption, targetImages, extraTargetArea, difficultBar, extraDifficultBar,
         showGameObject, hopefulParts, failedParts, tipPanel, DiffcultRewardParent, promisePlace, DiffcultRewards,
         coinReward, itemReward, firstTryBanner, firstTipBtn, firstTip, challengeRewardParent, blackening,
         selectBoostItems, normalPlay, playButton, playWithVideoButtonNew, VideoButtonNew, retryNewButton,
         RetryVideoBtn, lifePackage, postHolder)
  METHODS(MenuPlay, OnPlayClick, OnWatchVideoClick, OnRetryClick, OnQuitClick, OnTipPanelClick, OnClickFirstTipBtn)

  static inline Question<bool(Object& holder)> showsPost;  // in the strip below the panel

  static MenuPlay* OfHub();  // the scene's, shown or not; null without a hub
  static LevelDifficult levelDifficult();

  // ----- showing and closing (MenuPlay.cpp)
  void OnQuitClick();
  void OnRetryClick();
  void OnTipPanelClick() { tipPanel->SetActive(true); }
  void OnClickFirstTipBtn();

  // ----- the start (MenuPlayStart.cpp)
  void OnPlayClick();
  void OnWatchVideoClick();  // with a random booster for an advert
  void OnAdvertPaid();

  // ----- boosters (MenuPlayBoosts.cpp)
  int guideBoostIndex = -1;        // the one that this level introduces, and gives
  static int IsBoostGuideLevel();  // the same for the open level; -1 for most
  static int CheckRecommendedMax();
  void SelectBoost(int index);
  void RefreshBoost();
  void UseBoost();  // the chosen ones go into the level

  void Observe(Observers& on);
  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void ShowButtons();
  void ShowAsFailed();
  void ShowStrip();
  void OnBought();
  void Quit();

  // MenuPlayLook.cpp
  LevelDifficult ShownDifficulty() const;
  void ShowStars();
  void TargetImage();
  void ShowTarget(LevelDifficult difficulty);
  void Dress(LevelDifficult difficulty);
  void ShowChallengePrize();
  void ShowPanelByType();
  void CheckActivityIcon();
  void ShowRewards();
  static ItemPackage GetItemPackage();
  void ShowChallengeLevelGuide();

  bool OffersBeforeHardLevel();
  void CheckStart();
  void DetourToLifeShop();
  void StartGame(bool isAdmitted);

  void ShowBoostGuide();
  void ShowBoostRecommended();
  void ShowBoostTipPanel();

  bool watchVideo = false, clickPlay = false, isQuitting = false;
  std::vector<Ref<Object>> closeRemoveGameObjects;  // what hooks have made for this showing
};

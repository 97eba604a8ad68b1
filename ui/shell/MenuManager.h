// The menu hub of a scene. It opens the panel that belongs to each state of a level, and gives all panels the same
// services, which they reach by hub/MenuHub.h: the input blocker, the blur, the map's columns, the guide. Its openers
// are a fixed set, which features answer through hub/HubFeatures.h and hub/ShopMenus.h. A new panel needs nothing here:
// see panels/Panels.h.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "foundation/runtime/Singletons.h"
#include "level/plan/GameState.h"

class Canvas;
class CapturedImage;
class GameLoading;
class Guide;
class Tutorial;
class Image;
class Skeleton;
struct PanelRequest;
namespace PlayMode {
struct Level;
}
enum class AudioKind : int;
enum class DungeonPanelTextType : int;
enum class ProcessType : int;
enum class PropType : int;
enum class TurntableType : int;

class MenuManager : public ComponentSingleton<MenuManager> {
 public:
  using Action = std::function<void()>;
  struct PanelSource {
    std::string bundle, name;
    FIELDS(PanelSource, bundle, name)
  };

  OptionalRef<Object> MainMenu;                    // the layer of counters and buttons
  OptionalRef<Object> BottomPanelsLayer;           // of the map: the bottom bar's pages go under it
  OptionalRef<Object> targetPopPanel;              // popups go under it
  OptionalRef<Object> skipDetectionImage;          // a tap on it skips the ceremonies of a win
  OptionalRef<Object> uiCollider;                  // blocks all touches
  OptionalRef<Object> MenuTarget, MenuGameBottom;  // of a level: its goal and score; its bar at the bottom
  OptionalRef<Object> MenuTopPanel;                // where features add to the upper bar
  OptionalRef<Object> guideGO;
  OptionalRef<Guide> guide;
  OptionalRef<Tutorial> MenuTutorial;
  OptionalRef<Canvas> BlurryCanvas;
  OptionalRef<CapturedImage> BlurryBlurScreenShot;
  OptionalRef<Image> blackBlockBg;
  // In place of the usual panels of PrePlayBanner, Pause, WinMenu and GameOver.
  std::map<GameState, PanelSource> gameStateLoadExtraTarget;
  FIELDS(MenuManager, MainMenu, BottomPanelsLayer, targetPopPanel, skipDetectionImage, uiCollider, MenuTarget,
         MenuGameBottom, MenuTopPanel, guideGO, guide, MenuTutorial, BlurryCanvas, BlurryBlurScreenShot, blackBlockBg,
         gameStateLoadExtraTarget)
  METHODS(MenuManager, ShowGamePauseMenu, ShowGameQuitMenu, SkipWin, CloseNormalMenu, OnBuyCoinClick,
          OnAdsCoinMenuClick, ShowAdsCoinMenu, OnLifeShopClick, OnBuyLifeClick, OnHeadIconClick, BuyLifeShop, ShowRate,
          OpenMenuSetting, OnLevelSelectClick, OnInfoPanelClick, OnTurntableBtnClick, OnDailyRewardClick,
          OnStarChestClick, OnStarChestClickGame, OnFirstChargeClick, OnPurchaseAdsRemovalBtnClick,
          OnSubscriptionBtnClicked, ShowTask)

  // Panels; each is none until its first use.
  Ref<Object> menuPlay, PrePlayBanner, preFailedBanner, MenuPause, MenuWin, MenuFailed, MenuQuit, MenuBoostShop;
  Ref<Object> MenuAdsCoin, rateGO, MenuSettings, MenuChapter, InfoPanel, turntable, MenuDailyRewardCards, MenuStarChest;
  Ref<Object> dungeonPanel;
  // Each is none until the feature that makes it has put it here.
  Ref<Object> MenuTask, menuSubscription, MenuNewDailyReward, Loading;
  Ref<Image> dailyRewardBtn, dungeonBtn;

  static inline Static<bool> IsBlockSidePanelMove{false};
  static inline Static<int> winningStreak{0};  // towards the request for a rating
  std::string openType;                        // what has led to the shop
  bool clickGamePauseMenu = false;             // the pause's panel, or its question, is on its way

  // ----- the panels of a level: level/road/MenuManagerStates.cpp
  Object* PopupParent() const { return targetPopPanel ? targetPopPanel.Get() : object; }
  void ShowTutorial();       // what is new in the level that begins, then on to the game
  void ShowGamePauseMenu();  // the level's state stays as it is
  void ShowGameQuitMenu(bool isRetry);
  static bool IsPauseOpen();  // or the question that it asks
  void ShowGameFailedMenu();
  void GetBoostShop(std::function<void(Object&)> finishAction);
  void ShowSkipDetectionPanel() { SetActive(skipDetectionImage, true); }
  void HideSkipGameObject() { SetActive(skipDetectionImage, false); }
  void SkipWin();  // the ceremonies of a win
  void AddFailTime();
  void RecordWinningStreak();

  // ----- the way into a level: level/road/start/MenuManagerPlay.cpp
  // The body of the process of that name.
  void OpenPlay(PlayMode::Level level);
  void OpenPlay(int levelNum);  // of the map, or of the dungeon that is entered
  Object* MenuPlay();           // the panel before a level, and after a failed one

  // ----- the screen: hub/MenuManagerScreen.cpp
  void SetUIColliderActive(bool active) { SetActive(uiCollider, active); }  // not counted: the last call wins
  static void BlockTouches(bool active);                                    // the same, where there is a hub
  void SetBlurOn(double time, Object* popUpObj);                            // right behind that one's canvas
  void SetBlurOn(double time, int sortingOrder);
  void SetBlurOff(double time);
  // The sound, no touches for 0.4 s in which the columns leave, then the action.
  void OpenNormalMenu(Action openMenuAction, AudioKind audioKind);
  void CloseNormalMenu();
  void ChangeUISidePanelShow(bool isIn, bool isForce);
  void ChangeUISidePanelForceShow();
  bool IfDailyRewardActive() const { return IsActive(MenuNewDailyReward); }
  bool IfStarChestActive() const { return IsActive(MenuStarChest); }
  bool IfTurntableActive() const { return IsActive(turntable); }
  bool IfMenuSettingActive() const { return IsActive(MenuSettings); }
  bool IfCollider() const;  // something else than the blocker holds the screen

  // ----- covers: hub/MenuManagerCovers.cpp
  // Closed at once, then startAction; they part after 0.6 s, then finishAction.
  void PlayColoudSpineAnim(Action startAction, Action finishAction);
  // They close, unless a chapter is shown and they aren't forced. startAction gets the call that parts them and ends
  // the process CloudAnimation.
  Routine PlayCloudSpineAnim(std::function<void(Action part)> startAction, bool isForceShowCloud);
  static GameLoading* ShowGameLoading();  // with a tip; null when it can't be loaded
  static void ShowCharacterLoading(Action finishAction, std::function<bool()> callBackR, bool showAnim);
  static bool IsCharacterLoadingShown();  // no longer once it parts

  // ----- the shops: hub/MenuManagerShops.cpp. "On..." are for buttons; "Open..." are the bodies of processes.
  void OnBuyCoinClick();
  void OpenNormalShop(Action action = nullptr);
  void OnAdsCoinMenuClick();
  void ShowAdsCoinMenu();
  void OpenAdsCoin();
  void OnLifeShopClick();
  void OnBuyLifeClick();
  void OnHeadIconClick();
  void BuyLifeShop();
  void ShowLifeShop();
  void OpenLifeShop();
  void OnFirstChargeClick();
  void OnPurchaseAdsRemovalBtnClick();
  void OnSubscriptionBtnClicked();
  void ShowShopNoConnection();

  // ----- the map's other menus: hub/MenuManagerOpeners.cpp
  void ShowRate();
  void OpenRating(bool isOld = false);
  void OpenMenuSetting();
  void OpenSetting() { SetMenuSetting(); }
  void SetMenuSetting();  // opens them, or closes them when they are open
  void OnLevelSelectClick();
  void ShowLevelSelect();
  void OpenChapterSelect();
  void OnInfoPanelClick(bool isGuide);
  void ShowInfoPanel(bool guide, int quickEnter);
  void OpenInfoPanel(bool isguide, int quickEnter);  // quickEnter 1: at the characters, 2: at the portraits
  void OnTurntableBtnClick();
  void OnActivtyTurntableBtnClick(TurntableType type, Action callback, bool isInTurntableProcess);
  void OpenTurntable();
  void OpenTurntable(TurntableType type, Action action);
  void ShowTurntable(Action callback, TurntableType type);  // the callback also runs when nothing could be shown
  void OnDailyRewardClick();
  void ShowDailyReward(Action callback);  // as well
  void OnStarChestClick();
  void OnStarChestClickGame();
  void ShowStarChest();
  void ShowTask() { SetActive(MenuTask, true); }
  void ShowDungeonPanel(const std::string& dungeonName, DungeonPanelTextType type, Action closed);

  // ----- guides: hub/MenuManagerGuides.cpp. One whose target isn't there shows nothing and runs its callback at once.
  // For the next QuickGuideTrigger: "showTipHand", "showOKBtn", "bRect", "fullScreenClick".
  std::map<std::string, bool> guideParams;
  Guide* QuickGuideTrigger(Image* target, const std::string& term, Action callback = nullptr);
  void HideGuide();
  bool ShowDailyRewardGuide();
  bool ShowSpinBtnGuide(Action callback);
  bool ShowSpinGuide();
  void ShowSettingBtnGuide();
  bool ShowLoginBtnGuide(Image* target);
  bool ShowPinataGuide();
  void ShowPinataBtnGuide(Action action);
  void ShowPinataHpGuide(Action action);
  bool ShowDungeonBtnGuide();
  void ShowStarChestGuide();
  void ShowHeadIconGuide(Action action, Image* img);
  void ShowSkinGuide(Action action, Image* img);
  void ShowInfoBtnGuide(bool isNewPlayer);
  void ShowVidirDialog(const std::string& word, bool showOkBtn, bool canHide, Action callback, bool activeRaycast);

  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

  // Nothing in the game calls these.
  void ShowGamePausePanel() { ShowGamePauseMenu(); }
  Routine GameOverSoundAction();
  void SetBgBlack(bool value, double time);
  void OpenGameMenu(Action openAction, Action preAction = nullptr);
  void ChangeTotalUIShow(bool value);  // columns, counters, buttons and the figure
  void ChangeSingleTargetUIShow(const std::string& uiName, bool value);
  bool IfGuideActive() const;           // on the daily reward's button
  Skeleton* CloudLoadingSpine() const;  // null where the scene has no clouds
  bool IsCloudEnd() const { return true; }
  static void CreateResidentObject();
  void ShowSubscrptionReward() { SetActive(menuSubscription, true); }
  Routine RetryInitiatePurchase();
  void OnActivityTurntableBtnClick(Action callback, TurntableType type);  // past the queue
  void ShowLoading(bool isShow) { SetActive(Loading, isShow); }
  // Of the objects at and below the target that have a T.
  template <class T>
  static void ChangeAllChildrenLayer(Object& target, int layer) {
    for (T* found : target.GetAllBelow<T>()) found->object->layer = layer;
  }
  void ShowPurchased(PropType type);

  // Nothing in the game reads these.
  bool isHeadBuyBoost = false;  // the player's own panel is open

 private:
  struct GuideLook;
  static bool IsActive(const Ref<Object>& panel) { return panel && panel->Active(); }
  void After(double seconds, Action action);  // ends with the hub
  void AfterClick(Action openMenuAction);     // OpenNormalMenu with the usual sound

  void OnStatusChanged(GameState status);
  void ShowPlayMenu();
  void ShowPrePlayBanner();
  void ShowPreFailedBanner();
  void ShowWinMenu();
  void ShowUsualWinMenu();
  PanelSource SourceOf(GameState state, const char* usual) const;
  void Show(Ref<Object>& kept, PanelRequest request);

  void ReadKeys();
  int MoveTempFlag(int slot, Vec3 delta, const std::vector<std::string>& units, bool value);
  Routine PlayCloudSpineAnim(Action startAction, Action finishAction);

  static void QueueInFront(ProcessType process, Action body);
  static void EndProcess(ProcessType process);
  // A feature's menu on the map. The columns come back after it, or at once when it isn't offered or fails.
  void ShowMenu(Ref<Object>& kept, bool isOffered, PanelRequest request);
  void WithBundle(const std::string& bundle, Action open, Action fetched = nullptr);
  void OpenStarChest(bool isOverWinMenu);
  void OpenLifeShopAs(ProcessType process);
  void WaitForStore(Action ready, Action failed, Action cancelled);
  bool PointAt(Image* target, const std::string& term, const GuideLook& look, Action callback = nullptr);

  static inline Static<Ref<Object>> characterLoading;
  bool isGameOver = false;                            // nothing opens by itself any more
  std::array<std::optional<Vec3>, 10> tempPositions;  // where the units that ChangeTotalUIShow moves belong
};

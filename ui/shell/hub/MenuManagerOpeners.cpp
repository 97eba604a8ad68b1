// The hub's ways into the menus of the map.
#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/core/Utf8.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Canvas.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/LevelQuestions.h"
#include "map/MapCamera.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/panels/Panels.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr double kColumnsReturnAfter = 0.3, kBlurAfter = 0.15, kBlurFades = 0.1, kMapListensAfter = 0.52;  // seconds
constexpr TurntableType kNormalWheel{0};
constexpr int kChestAbovePanel = 3;  // in the order of canvases
enum InfoPage { kCharacters = 1, kPortraits = 2 };

}  // namespace

void MenuManager::QueueInFront(ProcessType process, Action body) {
  ProcessManager::Instance().InsertRegister(process, std::move(body), nullptr, false, true);
}

void MenuManager::EndProcess(ProcessType process) {
  ProcessManager::Instance().SetProcessState(process, ProcessState::End);
}

void MenuManager::ShowMenu(Ref<Object>& kept, bool isOffered, PanelRequest request) {
  auto hasFailed = std::make_shared<bool>(!isOffered);
  request.wanted = [isOffered] { return isOffered; };
  request.failed = [hasFailed] { *hasFailed = true; };
  request.closed = [this, hasFailed, closed = request.closed] {
    if (*hasFailed) {
      MainMenu::GiveCountersBack();
      ChangeUISidePanelForceShow();
    } else {
      After(kColumnsReturnAfter, [this] { ChangeUISidePanelShow(true, true); });
    }
    if (closed) closed();
  };
  Show(kept, std::move(request));
}

// One that isn't on the device is offered to the player first.
void MenuManager::WithBundle(const std::string& bundle, Action open, Action fetched) {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  if (bundles.CheckAssetPackAvailable(bundle)) return open();
  auto come = [self = Ref(this), open, fetched] {
    if (!self) return;
    if (fetched) fetched();
    open();
  };
  bundles.GetAssetBundle(bundle, come, nullptr, true);
}

// ----- rating and settings

void MenuManager::ShowRate() {
  SoundBase::Instance()->PlaySound(AudioKind::Click);
  QueueInFront(ProcessType::OpenRating, [this] {
    OpenRating();
    FirebaseRecordManager::RecordDataByEvent(Event::Rate_Menu_Show);
    After(kBlurAfter, [this] {
      if (IsActive(rateGO)) SetBlurOn(kBlurFades, rateGO.Get());
    });
  });
}

void MenuManager::OpenRating(bool) {
  auto opened = [](Object& panel) {
    HubFeatures::showRate(panel);
    SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
  };
  ShowMenu(
      rateGO, HubFeatures::showRate.IsAnswered(),
      {.bundle = "mapui", .name = "MenuRateUs", .process = ProcessType::OpenRating, .opened = opened, .closed = [this] {
         SetBlurOff(kBlurFades);
       }});
}

void MenuManager::OpenMenuSetting() {
  QueueInFront(ProcessType::OpenSetting, [this] { AfterClick([this] { OpenSetting(); }); });
}

void MenuManager::SetMenuSetting() {
  if (IfMenuSettingActive()) {
    MenuSettings->SetActive(false);
    return EndProcess(ProcessType::OpenSetting);
  }
  ChangeUISidePanelShow(false, true);
  ShowMenu(MenuSettings, HubFeatures::showSettings.IsAnswered(),
           {.bundle = "mapui",
            .name = "MenuGridSettings",
            .process = ProcessType::OpenSetting,
            .opened = HubFeatures::showSettings});
}

// ----- chapters

void MenuManager::OnLevelSelectClick() {
  WithBundle("chapterselect", [this] { AfterClick([this] { ShowLevelSelect(); }); });
}

void MenuManager::ShowLevelSelect() {
  QueueInFront(ProcessType::OpenChapterSelect, [this] { OpenChapterSelect(); });
}

void MenuManager::OpenChapterSelect() {
  ShowMenu(MenuChapter, HubFeatures::showChapterSelect.IsAnswered(),
           {.bundle = "chapterselect",
            .name = "ChapterSelect",
            .process = ProcessType::OpenChapterSelect,
            .opened = HubFeatures::showChapterSelect});
}

// ----- the player's own panel

void MenuManager::OnInfoPanelClick(bool isGuide) {
  if (HubFeatures::guidedProfilePage.Get() != 0) isGuide = false;
  WithBundle("headiconsystem", [this, isGuide] { AfterClick([this, isGuide] { ShowInfoPanel(isGuide, 0); }); });
}

void MenuManager::ShowInfoPanel(bool guide, int quickEnter) {
  QueueInFront(ProcessType::OpenInfoSettingPanel, [=, this] { OpenInfoPanel(guide, quickEnter); });
}

void MenuManager::OpenInfoPanel(bool isguide, int quickEnter) {
  auto opened = [=, this](Object& panel) {
    HubFeatures::showInfo(panel, isguide);
    if (quickEnter == kPortraits) return HubFeatures::showPortraits(panel);
    if (quickEnter == kCharacters) return HubFeatures::showCharacters(panel);
    int target = HubFeatures::guidedProfilePage.Take();
    if (target == kPortraits) ShowHeadIconGuide(nullptr, HubFeatures::portraitButton(panel));
    if (target == kCharacters) ShowSkinGuide(nullptr, HubFeatures::skinButton(panel));
  };
  ShowMenu(InfoPanel, HubFeatures::showInfo.IsAnswered(),
           {.bundle = "headiconsystem",
            .name = "MyInfoPanel",
            .process = ProcessType::OpenInfoSettingPanel,
            .opened = opened});
}

// ----- prize wheels

void MenuManager::OnTurntableBtnClick() {
  auto queue = [this] { QueueInFront(ProcessType::OpenTurntable, [this] { OpenTurntable(); }); };
  WithBundle(
      "turntable", [this, queue] { OpenNormalMenu(queue, AudioKind::Normal_Wheel_Appear); }, HubFeatures::wheelFetched);
}

void MenuManager::OnActivtyTurntableBtnClick(TurntableType type, Action callback, bool isInTurntableProcess) {
  Action open = [=, this] { OpenTurntable(type, callback); };
  AfterClick(isInTurntableProcess ? open : [open] { QueueInFront(ProcessType::OpenTurntable, open); });
}

void MenuManager::OpenTurntable() {
  constexpr const char* kClicks = "FirstDay_Turntable_Click";
  OpenTurntable(kNormalWheel, nullptr);
  if (LoginJson::isFirstDayPlay()) Preferences::SetInt(kClicks, Preferences::GetInt(kClicks) + 1);
}

void MenuManager::OpenTurntable(TurntableType type, Action action) {
  MainMenu::SetAddGemButton(false);
  MainMenu::SetAddLifeButton(false);
  auto closed = [action, end = ProcessManager::Instance().EndOf(ProcessType::OpenTurntable)] {
    DelegateX::InvokeSafely(action);
    end();
  };
  ShowTurntable(closed, type);
}

void MenuManager::ShowTurntable(Action callback, TurntableType type) {
  auto opened = [this, type](Object& panel) {
    bool isNew = ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_NEW_TURNTABLE);
    FirebaseRecordManager::RecordDataByEvent(isNew ? Event::Turntable_Btn_Click_New : Event::Turntable_Btn_Click_Old);
    ChangeUISidePanelShow(false, true);
    MapCamera::PauseRenewIsOnUI(kMapListensAfter);
    HubFeatures::showWheel(panel, type);
  };
  ShowMenu(turntable, HubFeatures::showWheel.IsAnswered(),
           {.bundle = "turntable", .name = "Turntable", .opened = opened, .closed = std::move(callback)});
}

// ----- the daily reward

void MenuManager::OnDailyRewardClick() {
  AfterClick([this] {
    QueueInFront(ProcessType::DailyReward, [this] {
      if (HubFeatures::claimDailyReward()) return;
      ChangeUISidePanelForceShow();
      EndProcess(ProcessType::DailyReward);
    });
  });
}

void MenuManager::ShowDailyReward(Action callback) {
  ChangeUISidePanelShow(false, true);
  ShowMenu(MenuDailyRewardCards, HubFeatures::showDailyReward.IsAnswered(),
           {.bundle = "mapui",
            .name = "MenuDailyReward_ThreeCard",
            .process = ProcessType::DailyReward,
            .opened = HubFeatures::showDailyReward,
            .closed = std::move(callback)});
}

// ----- the chest of stars

void MenuManager::OnStarChestClick() {
  AfterClick([this] {
    QueueInFront(ProcessType::StarChest, [this] {
      FirebaseRecordManager::RecordDataByEvent(Event::Star_Chest_Claim);
      ShowStarChest();
    });
  });
}

void MenuManager::OnStarChestClickGame() {
  AfterClick([this] { QueueInFront(ProcessType::StarChest, [this] { OpenStarChest(false); }); });
}

void MenuManager::ShowStarChest() { OpenStarChest(!LevelQuestions::isStarChestOnMap()); }

void MenuManager::OpenStarChest(bool isOverWinMenu) {
  auto opened = [isOverWinMenu](Object& chest) {
    if (Canvas* above = isOverWinMenu ? Canvas::Above(chest.Parent()) : nullptr) {
      Canvas& own = chest.GetOrAdd<Canvas>();
      own.ownOrder = true;
      own.sortingOrder = above->sortingOrder + kChestAbovePanel;
      own.sortingLayer = above->sortingLayer;
    }
    HubFeatures::showStarChest(chest);
  };
  ShowMenu(MenuStarChest, HubFeatures::showStarChest.IsAnswered(),
           {.name = "Prefabs/UI/MenuStarChest",
            .process = ProcessType::StarChest,
            .parent = isOverWinMenu ? MenuWin : nullptr,
            .opened = opened});
}

// ----- dungeons

void MenuManager::ShowDungeonPanel(const std::string& dungeonName, DungeonPanelTextType type, Action closed) {
  Show(dungeonPanel, {.bundle = Lowered(dungeonName),
                      .name = dungeonName + "Panel",
                      .wanted = [] { return HubFeatures::showDungeonText.IsAnswered(); },
                      .opened = [type](Object& panel) { HubFeatures::showDungeonText(panel, type); },
                      .closed = std::move(closed)});
}

// ----- nothing in the game calls these

void MenuManager::OnActivityTurntableBtnClick(Action callback, TurntableType type) {
  Show(turntable, {.bundle = "turntable",
                   .name = "Turntable",
                   .wanted = [] { return HubFeatures::showWheel.IsAnswered(); },
                   .opened = [type](Object& panel) { HubFeatures::showWheel(panel, type); },
                   .closed = std::move(callback)});
}

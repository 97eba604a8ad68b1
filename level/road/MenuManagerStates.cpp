// Which panel opens in which state of a level.
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "engine/store/Preferences.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/around/PrePlayBanner.h"
#include "level/around/lessons/Tutorial.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LostTries.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/results/ModeWinPanel.h"
#include "level/road/results/PreFailedBanner.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/ShopMenus.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kPanels = "gameui";  // the bundle
constexpr double kGameOverSound = 1.5;     // seconds

// Null where the level has the usual one.
const MenuManager::PanelSource* OwnPanel(const MenuManager& hub, GameState state) {
  auto own = hub.gameStateLoadExtraTarget.find(state);
  return own != hub.gameStateLoadExtraTarget.end() ? &own->second : nullptr;
}

}  // namespace

void MenuManager::OnEnable() {
  GameEvent::OnStatus().RemoveOwner(this);
  GameEvent::OnStatus().Add(this, [this](GameState status) { OnStatusChanged(status); });
}

void MenuManager::OnDisable() { GameEvent::OnStatus().RemoveOwner(this); }

MenuManager::PanelSource MenuManager::SourceOf(GameState state, const char* usual) const {
  const PanelSource* own = OwnPanel(*this, state);
  return own ? *own : PanelSource{kPanels, usual};
}

void MenuManager::Show(Ref<Object>& kept, PanelRequest request) {
  request.opened = [&kept, opened = request.opened](Object& panel) {
    kept = &panel;
    if (opened) opened(panel);
  };
  Panels::Show(std::move(request));
}

void MenuManager::OnStatusChanged(GameState status) {
  if (isGameOver) return;
  switch (status) {
    case GameState::PrePlayBanner:
      return ShowPrePlayBanner();
    case GameState::LevelPushPack:
      if (ShopMenus* shop = ShopMenus::current()) shop->OpenLevelPushPack();
      return;
    case GameState::PlayMenu:
      return ShowPlayMenu();
    case GameState::PreFailed:
      return ShowPreFailedBanner();
    case GameState::Pause:
      return ShowGamePauseMenu();
    case GameState::WinMenu:
      return ShowWinMenu();
    case GameState::GameOver:
      AddFailTime();
      isGameOver = true;
      return;
    default:
      return;
  }
}

void MenuManager::ShowPrePlayBanner() {
  auto enter = [] { mainscript::Instance()->ShowUIFadeIn(); };
  auto shown = [enter](Object& panel) {
    if (auto* banner = panel.Get<::PrePlayBanner>()) {
      if (mainscript::Instance()->doubleSpeed) banner->seconds /= 2;
      banner->isBeforeLesson = !Tutorial::Due(FirebaseInit::GetTestLevels()).empty();
    }
    panel.SetAsFirstSibling();  // below the pause, which may be open already
    enter();
  };
  PanelSource source = SourceOf(GameState::PrePlayBanner, "PrePlayBanner");
  Show(PrePlayBanner, {.bundle = source.bundle, .name = source.name, .opened = shown, .failed = enter});
}

void MenuManager::ShowPreFailedBanner() {
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->HideSupple();
  // Without the offer the player would stay in a level without moves.
  Show(preFailedBanner, {.bundle = kPanels,
                         .name = "PreFailedBanner",
                         .opened =
                             [](Object& panel) {  // it may have loaded while the level went on
                               bool isLost = mainscript::Instance()->IsPlayedOut();
                               isLost ? panel.Get<PreFailedBanner>()->Show() : panel.SetActive(false);
                             },
                         .failed = [] { GameEvent::Instance()->SetGameStatus(GameState::GameOver); }});
}

void MenuManager::ShowWinMenu() {
  HideSkipGameObject();
  PlayMode::Piece panel = PlayMode::Played().winPanel;
  if (const PanelSource* own = OwnPanel(*this, GameState::WinMenu)) panel = {own->bundle, own->name};
  if (!panel.name.empty()) {
    auto opened = [](Object& made) {
      if (auto* framed = made.Get<ModeWinPanel>()) framed->Init();
    };
    // Without a win panel the player would stay in a finished level.
    Panels::Show(
        {.bundle = panel.bundle, .name = panel.name, .opened = opened, .failed = [this] { ShowUsualWinMenu(); }});
  } else {
    if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE) {
      LevelModel::Instance().SetChallengeLevelResult(LevelModel::Won);
    }
    ShowUsualWinMenu();
  }
}

void MenuManager::ShowUsualWinMenu() {
  Show(MenuWin, {.bundle = kPanels, .name = "MenuWin", .failed = AnimationManager::LeaveForMap});
}

void MenuManager::ShowTutorial() {
  if (MenuFailed && MenuFailed->Active()) return;
  // With the new guide the entrance lets touches through by itself.
  if (!ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_NEW_SHOOT_GUIDE)) SetUIColliderActive(false);
  MenuTutorial->ShowTutorial(FirebaseInit::GetTestLevels());
}

void MenuManager::ShowGamePauseMenu() {
  clickGamePauseMenu = true;
  auto opened = [this](Object&) {
    clickGamePauseMenu = false;
    SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
  };
  PanelSource source = SourceOf(GameState::Pause, "GameMenuPause");
  Show(MenuPause, {.bundle = source.bundle, .name = source.name, .opened = opened, .failed = [this] {
                     clickGamePauseMenu = false;
                   }});
}

void MenuManager::ShowGameQuitMenu(bool isRetry) {
  if (!HubFeatures::showQuit.IsAnswered()) return;
  clickGamePauseMenu = true;
  auto opened = [this, isRetry](Object& panel) {
    clickGamePauseMenu = false;
    HubFeatures::showQuit(panel, isRetry);
    SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
  };
  Show(MenuQuit,
       {.bundle = kPanels, .name = "MenuQuit", .opened = opened, .failed = [this] { clickGamePauseMenu = false; }});
}

bool MenuManager::IsPauseOpen() {
  MenuManager* hub = Instance();
  return hub && (hub->clickGamePauseMenu || IsActive(hub->MenuPause) || IsActive(hub->MenuQuit));
}

void MenuManager::ShowGameFailedMenu() {
  PanelRequest request{.failed = AnimationManager::LeaveForMap};
  if (const PanelSource* own = OwnPanel(*this, GameState::GameOver)) {
    request.bundle = own->bundle;
    request.name = own->name;
  } else {
    request.panel = MenuPlay();
    if (!request.panel) return AnimationManager::LeaveForMap();
  }
  Show(MenuFailed, std::move(request));
}

void MenuManager::GetBoostShop(std::function<void(Object&)> finishAction) {
  // One that is there already is set up before it is enabled again.
  if (MenuBoostShop) DelegateX::InvokeSafely(std::exchange(finishAction, nullptr), *MenuBoostShop);
  Show(MenuBoostShop, {.bundle = kPanels, .name = "PropShop", .parent = InfoPanel, .opened = std::move(finishAction)});
}

void MenuManager::RecordWinningStreak() {
  ConfigManager& settings = ConfigManager::Instance();
  if (!settings.GetValue<bool>(GameStrings::REMOTE_CONFIG_IF_USE_WHEN_WINNING_STREAK_RATE)) return;
  if (winningStreak > 1) {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Streak_Win_Levels,
                                             {"winningStreak", *winningStreak});
  }
  if (Preferences::GetInt("TodayShowRate") != 0) return;
  if (InitScript::nowLevel() >= settings.GetValue_int(RemoteConfigType::SHOW_RATE_LEVEL)) ++*winningStreak;
}

void MenuManager::AddFailTime() {
  std::string key = LostTries::TowardsOfferKey(CommonModel::Instance().OpenLevel());
  Preferences::SetInt(key, Preferences::GetInt(key) + 1);
}

void MenuManager::SkipWin() {
  if (GameEvent* game = GameEvent::Instance()) game->SkipAnim();
}

// ----- nothing in the game calls these

Routine MenuManager::GameOverSoundAction() {
  SoundBase::Instance()->PlaySound(AudioKind::GameOver);
  co_await Seconds(kGameOverSound);
  SoundBase::Instance()->audioSource->Pause();
}

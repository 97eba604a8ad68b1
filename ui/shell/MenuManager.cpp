#include "ui/shell/MenuManager.h"

#include "activities/TaskInfoManager.h"
#include "board/LevelData.h"
#include "board/LevelModel.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Input.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/sound/SoundBase.h"
#include "gameplay/GameEvent.h"
#include "gameplay/mainscript.h"
#include "levelflow/AnimationManager.h"
#include "levelflow/EnergySupple.h"
#include "levelflow/PrePlayBanner.h"
#include "map/Guide.h"
#include "map/Lessons.h"
#include "ui/shell/MenuQuestions.h"

namespace {

constexpr const char* kPanels = "gameui";  // the bundle

}  // namespace

void MenuManager::OnEnable() {
  GameEvent::OnStatus().RemoveOwner(this);
  GameEvent::OnStatus().Add(this, [this](GameState status) { OnStatusChanged(status); });
}

void MenuManager::OnDisable() { GameEvent::OnStatus().RemoveOwner(this); }

void MenuManager::Frame() {
  if (Input::BackPressed() && Scenes::ActiveName() == "map") SetUIColliderActive(false);
}

MenuManager::PanelSource MenuManager::SourceOf(GameState state, const char* usual) const {
  auto own = gameStateLoadExtraTarget.find(state);
  return own != gameStateLoadExtraTarget.end() ? own->second : PanelSource{kPanels, usual};
}

void MenuManager::Load(const PanelSource& source, Shown shown, Failed failed) {
  auto come = [self = Ref(this), shown](const Asset<Template>& panel) {
    if (!self) return;
    Object* made = Instantiate(panel, self->targetPopPanel.Get());
    made->SetActive(true);
    if (shown) shown(*made);
  };
  auto missing = [self = Ref(this), source, failed] {
    if (!self) return;
    LogError(Str("the panel ", source.name, " of the bundle ", source.bundle, " can't be loaded"));
    if (failed) failed();
  };
  AssetBundleManager::Instance().LoadAssetAsync<Template>(source.bundle, source.name, come, missing);
}

void MenuManager::Open(Ref<Object>& kept, const PanelSource& source, Shown shown, Failed failed) {
  if (kept) {
    kept->SetActive(true);
    if (shown) shown(*kept);
    return;
  }
  auto keep = [&kept, shown](Object& panel) {
    if (kept) return Destroy(&panel);  // it was asked for twice while it loaded
    kept = &panel;
    if (shown) shown(panel);
  };
  Load(source, keep, failed);
}

void MenuManager::OnStatusChanged(GameState status) {
  if (isGameOver) return;
  switch (status) {
    case GameState::PrePlayBanner:
      return ShowPrePlayBanner();
    case GameState::LevelPushPack:
      return MenuQuestions::openLevelPushPack();
    case GameState::PlayMenu:
      SetActive(Ref(MenuPlay()), true);
      return;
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
    auto* banner = panel.Get<::PrePlayBanner>();
    if (banner && mainscript::Instance()->doubleSpeed) banner->seconds /= 2;
    enter();
  };
  Open(PrePlayBanner, SourceOf(GameState::PrePlayBanner, "PrePlayBanner"), shown, enter);
}

void MenuManager::ShowPreFailedBanner() {
  if (TaskInfoManager* tasks = TaskInfoManager::Instance()) tasks->DispatchPreFailCheckTaskMessage();
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->HideSupple();
  Open(preFailedBanner, {kPanels, "PreFailedBanner"});
}

void MenuManager::ShowWinMenu() {
  HideSkipGameObject();
  Preferences::SetInt("IsWinFromGame", 1);
  if (TaskInfoManager* tasks = TaskInfoManager::Instance()) {
    tasks->AddTaskTargetNum(TaskTarget::GetLevelStar, mainscript::Instance()->stars);
    if (tasks->CanGetTaskProgress()) tasks->DispatchCheckTaskMessage();
  }
  // Without a win panel the player would stay in a finished level.
  auto usual = [this] { ShowUsualWinMenu(); };
  int mode = GameInfoManager::Instance().GetGameTempData("CLEAR_PLAY_MODE", false, 0);
  if (gameStateLoadExtraTarget.contains(GameState::WinMenu)) {
    Load(gameStateLoadExtraTarget[GameState::WinMenu], {}, usual);
  } else if (mode == 1 || mode == 2) {
    Load({kPanels, mode == 1 ? "DungeonWinPanel" : "HalloweenWinPanel"}, {}, usual);
  } else if (MenuQuestions::showsPeakRankWin(targetPopPanel.Get())) {
    Load({"peakrank", "PeakRankMenuWinPanel"}, MenuQuestions::initPeakRankWin, usual);
  } else {
    if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE) {
      LevelModel::Instance().SetChallengeLevelResult(LevelModel::Won);
    }
    ShowUsualWinMenu();
  }
}

void MenuManager::ShowUsualWinMenu() { Open(MenuWin, {kPanels, "MenuWin"}, {}, AnimationManager::LeaveForMap); }

Object* MenuManager::MenuPlay() {
  if (!menuPlay) menuPlay = AssetBundleManager::Instance().LoadObject("uicommon", "MenuPlay", targetPopPanel.Get());
  return menuPlay.Get();
}

void MenuManager::ShowTutorial() {
  if (MenuFailed && MenuFailed->Active()) return;
  // With the new guide the entrance lets touches through by itself.
  if (!ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_NEW_SHOOT_GUIDE)) SetUIColliderActive(false);
  mainscript* level = mainscript::Instance();
  if (level->guide) ShowLesson(*level->guide, level->currentLevel);
  level->StartRoutine(level->BeforeGamePrepare());
}

void MenuManager::ShowGamePauseMenu() {
  Open(MenuPause, {kPanels, "GameMenuPause"}, [](Object&) { SoundBase::Instance()->PlaySound(AudioKind::UIOpen); });
}

void MenuManager::ShowGameFailedMenu() {
  Open(MenuFailed, SourceOf(GameState::GameOver, "MenuGameOver"), {}, AnimationManager::LeaveForMap);
}

void MenuManager::AddFailTime() {
  std::string key = Str("levelFailTimes_", CommonModel::Instance().OpenLevel());
  Preferences::SetInt(key, Preferences::GetInt(key) + 1);
}

void MenuManager::SkipWin() {
  if (GameEvent* game = GameEvent::Instance()) game->SkipAnim();
}

#include "ui/shell/MenuManager.h"

#include "activities/TaskInfoManager.h"
#include "board/LevelData.h"
#include "board/LevelModel.h"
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

namespace {

// What a player meets for the first time, and what is said about it.
struct Lesson {
  int level;
  const char* about;  // an object of the scene
  double diameter;
  const char* term;
};
constexpr Lesson kLessons[] = {
    {2, "recycle_circle", 230, "Tap the Launch Ring to swap bubbles."},
    {4, "Light2", 300, "Bubbles that fall into the pots are worth more!"},
    {6, "EnergyLamp", 330, "Popped bubbles fill the Magic Orb. When it is full, you get a power bubble!"},
};

}  // namespace

void MenuManager::OnEnable() {
  GameEvent::OnStatus().RemoveOwner(this);
  GameEvent::OnStatus().Add(this, [this](GameState status) { OnStatusChanged(status); });
}

void MenuManager::OnDisable() { GameEvent::OnStatus().RemoveOwner(this); }

void MenuManager::Frame() {
  if (Input::BackPressed() && Scenes::ActiveName() == "map") SetUIColliderActive(false);
}

Object* MenuManager::Open(Ref<Object>& panel, const std::string& usual, GameState state) {
  if (!panel) {
    auto own = gameStateLoadExtraTarget.find(state);
    Asset<Template> source;
    if (own != gameStateLoadExtraTarget.end()) source = Assets::Load<Template>(own->second);
    if (!source) source = Assets::Load<Template>(usual);
    if (source) panel = Instantiate(source, targetPopPanel.Get());
  }
  SetActive(panel, true);
  return panel.Get();
}

void MenuManager::OnStatusChanged(GameState status) {
  if (isGameOver) return;
  switch (status) {
    case GameState::PrePlayBanner:
      return ShowPrePlayBanner();
    case GameState::PlayMenu:
      SetActive(Ref(MenuPlay()), true);
      return;
    case GameState::PreFailed:
      if (TaskInfoManager* tasks = TaskInfoManager::Instance()) tasks->DispatchPreFailCheckTaskMessage();
      if (EnergySupple* lamp = EnergySupple::Instance()) lamp->HideSupple();
      Open(preFailedBanner, "Panels/PreFailedBanner", status);
      return;
    case GameState::Pause:
      ShowGamePauseMenu();
      return;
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
  Open(PrePlayBanner, "Panels/PrePlayBanner", GameState::PrePlayBanner);
  mainscript* level = mainscript::Instance();
  auto* banner = PrePlayBanner ? PrePlayBanner->Get<::PrePlayBanner>() : nullptr;
  if (banner && level->doubleSpeed) banner->seconds /= 2;
  level->ShowUIFadeIn();
}

void MenuManager::ShowWinMenu() {
  HideSkipGameObject();
  Preferences::SetInt("IsWinFromGame", 1);
  if (TaskInfoManager* tasks = TaskInfoManager::Instance()) {
    tasks->AddTaskTargetNum(TaskTarget::GetLevelStar, mainscript::Instance()->stars);
    if (tasks->CanGetTaskProgress()) tasks->DispatchCheckTaskMessage();
  }
  if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE) {
    LevelModel::Instance().SetChallengeLevelResult(LevelModel::Won);
  }
  if (ShowWinPanelOfMode()) return;
  // Without a win panel the player would stay in a finished level.
  if (!Open(MenuWin, "Panels/MenuWin", GameState::WinMenu)) AnimationManager::LeaveForMap();
}

Object* MenuManager::ShowWinPanelOfMode() {
  const char* panel = nullptr;
  switch (GameInfoManager::Instance().GetGameTempData("CLEAR_PLAY_MODE", false, 0)) {
    case 1:
      panel = "Panels/DungeonWinPanel";
      break;
    case 2:
      panel = "Panels/HalloweenWinPanel";
      break;
    default:
      return nullptr;
  }
  Asset<Template> source = Assets::Load<Template>(panel);
  return source ? Instantiate(source, targetPopPanel.Get()) : nullptr;
}

Object* MenuManager::MenuPlay() {
  if (!menuPlay) menuPlay = Instantiate(Assets::Load<Template>("Panels/MenuPlay"), targetPopPanel.Get());
  return menuPlay.Get();
}

void MenuManager::ShowTutorial() {
  mainscript* level = mainscript::Instance();
  Guide* guide = level->guide.Get();
  bool isNew = CommonModel::Instance().GetLevelStarsCount(level->currentLevel) == 0;
  for (const Lesson& lesson : kLessons) {
    if (!guide || !isNew || lesson.level != level->currentLevel) continue;
    guide->target = World::Get().Find(lesson.about);
    guide->diameter = lesson.diameter;
    guide->SetTipsText(lesson.term);
    guide->ActivateRaycast();
    guide->Show();
  }
  level->StartRoutine(level->BeforeGamePrepare());
}

void MenuManager::ShowGamePauseMenu() {
  if (Open(MenuPause, "Panels/GameMenuPause", GameState::Pause)) SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
}

void MenuManager::ShowGameFailedMenu() {
  if (!Open(MenuFailed, "Panels/MenuGameOver", GameState::GameOver)) AnimationManager::LeaveForMap();
}

void MenuManager::AddFailTime() {
  std::string key = Str("levelFailTimes_", CommonModel::Instance().OpenLevel());
  Preferences::SetInt(key, Preferences::GetInt(key) + 1);
}

void MenuManager::SkipWin() {
  if (GameEvent* game = GameEvent::Instance()) game->SkipAnim();
}

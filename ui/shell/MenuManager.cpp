#include "ui/shell/MenuManager.h"

#include "activities/TaskInfoManager.h"
#include "board/LevelData.h"
#include "board/LevelModel.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "gameplay/GameEvent.h"
#include "gameplay/mainscript.h"
#include "levelflow/AnimationManager.h"

void MenuManager::OnEnable() {
  GameEvent::OnStatus().RemoveOwner(this);
  GameEvent::OnStatus().Add(this, [this](GameState status) { OnStatusChanged(status); });
}

void MenuManager::OnDisable() { GameEvent::OnStatus().RemoveOwner(this); }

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
    case GameState::PreFailed:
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
  mainscript::Instance()->ShowUIFadeIn();
}

void MenuManager::ShowWinMenu() {
  HideSkipGameObject();
  Preferences::SetInt("IsWinFromGame", 1);
  if (TaskInfoManager* tasks = TaskInfoManager::Instance()) {
    tasks->AddTaskTargetNum(TaskTarget::GetLevelStar, mainscript::Instance()->stars);
  }
  if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE) {
    LevelModel::Instance().SetChallengeLevelResult(LevelModel::Won);
  }
  // Without a win panel the player would stay in a finished level.
  if (!Open(MenuWin, "Panels/MenuWin", GameState::WinMenu)) AnimationManager::LeaveForMap();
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

#include "level/road/pause/MenuPause.h"

#include "content/FirebaseRecordManager.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "ui/kit/PanelTheme.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr double kBlurComes = 0.1, kBlurGoes = 0.15;  // seconds

bool MayRestart() {
  if (auto dungeon = PlayMode::dungeon()) return !dungeon->hasGemLives;
  return PlayMode::Played().mayRestart;
}

}  // namespace

bool MenuPause::DressForChallenge(PanelTheme& theme) {
  bool isChallenge =
      LevelData::GetDifficult() == LevelDifficult::CHALLENGE && LevelModel::Instance().IsFirstChallengeLevel();
  theme.second = isChallenge ? Palette::Orange : Palette::Red;
  theme.Apply();
  return isChallenge;
}

void MenuPause::OnEnable() {
  if (MenuManager* hub = MenuManager::Instance()) hub->SetBlurOn(kBlurComes, object);
  if (!MayRestart()) reStartBtn->SetActive(false);
  DressForChallenge(*theme);
  FirebaseRecordManager::RecordDataByEvent("ShowMenuPausePanel");
}

void MenuPause::OnDisable() {
  if (MenuManager* hub = MenuManager::Instance()) hub->SetBlurOff(kBlurGoes);
  // Quietly: what begins with that state has begun already.
  GameEvent* game = GameEvent::Instance();
  if (game && game->gameStatus == GameState::Pause) game->gameStatus = game->oldStatus;
}

void MenuPause::Ask(bool isRetry) {
  CloseObj();
  if (MenuManager* hub = MenuManager::Instance()) hub->ShowGameQuitMenu(isRetry);
}

void MenuPause::OnSoundClick(Ref<Object> soundSwitch) { AnimationManager::Instance()->SoundOff(soundSwitch); }
void MenuPause::OnMusicClick(Ref<Object> musicSwitch) { AnimationManager::Instance()->MusicOff(musicSwitch); }

#include "level/plan/GameEvent.h"

#include <map>

#include "content/FirebaseRecordManager.h"
#include "engine/objects/Scenes.h"
#include "engine/time/Time.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "level/around/GameSpeedChangeButton.h"
#include "level/around/VidirAimControl.h"
#include "level/around/props/PropsTips.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/LevelEntry.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

namespace {

struct Events {
  std::map<void (*)(), ListenerToken> goToMapActions;
  Signal<GameState> status;
  Signal<int, int> win, end, endOnce, failed, failedOnce;
  Signal<> goToMap, enterGame, mapState;
};
StaticObject<Events> events;

constexpr int kAlmostWinRow = 10;  // the lowest bubble stands no deeper

int TargetDelta() {
  switch (LevelData::GetTarget()) {
    case TargetType::RescuePets:
      return LevelData::CheckTargetDelta();
    case TargetType::AllEliminate:
      return mainscript::Instance() ? mainscript::Instance()->LastBalls : 0;
    case TargetType::Flee: {
      creatorBall* board = creatorBall::Instance();
      return board && board->ghostSquare ? board->ghostSquare->row : 0;
    }
    default:
      return 0;
  }
}

// -1 for an empty board.
int LowestRow() {
  mainscript* level = mainscript::Instance();
  if (level && level->lowestBall) return level->lowestBall->Row;
  return creatorBall::Instance() ? creatorBall::Instance()->GetLastLineRow() : -1;
}

int InDungeon() { return PlayMode::IsInDungeon() ? 1 : 0; }

}  // namespace

// ----- events

Signal<GameState>& GameEvent::OnStatus() { return events->status; }
Signal<int, int>& GameEvent::OnWinGame() { return events->win; }
Signal<int, int>& GameEvent::OnGameEnd() { return events->end; }
Signal<int, int>& GameEvent::OnGameEndOnce() { return events->endOnce; }
Signal<int, int>& GameEvent::OnGameFailed() { return events->failed; }
Signal<int, int>& GameEvent::OnGameFailedOnce() { return events->failedOnce; }
Signal<>& GameEvent::OnGoToMapEvent() { return events->goToMap; }
Signal<>& GameEvent::OnEnterGame() { return events->enterGame; }

void GameEvent::SetOnGoToMapEvent(void (*action)()) {
  ListenerToken& token = events->goToMapActions[action];
  OnGoToMapEvent().Remove(token);
  token = OnGoToMapEvent().Add(action);
}

void GameEvent::ClearAllEventAction() {
  for (auto* signal : {&OnWinGame(), &OnGameEnd(), &OnGameFailed(), &OnGameFailedOnce(), &OnGameEndOnce()})
    signal->Clear();
  OnGoToMapEvent().RaiseOnce();
}

void GameEvent::GameWin() {
  int mode = PlayMode::IsInDungeon() ? 1 : LevelRules::Now().IsEndless() ? 2 : 0;
  OnWinGame().Raise(currentLevel, mode);
  PlayMode::ended(PlayMode::Played(), PlayMode::End::Won);
  ClearLevelFailTimes();
  GameEnded();
}

void GameEvent::GameFailed() {
  Preferences::Together together;
  LevelEntry::NoteEnd(PlayMode::End::Lost);
  OnGameFailed().Raise(currentLevel, InDungeon());
  OnGameFailedOnce().RaiseOnce(currentLevel, InDungeon());
  PlayMode::ended(PlayMode::Played(), PlayMode::End::Lost);
  GameEnded();
}

void GameEvent::GameEnded() {
  Time::SetScale(1);
  if (std::exchange(hasEnded, true)) return;
  OnGameEnd().Raise(currentLevel, InDungeon());
  OnGameEndOnce().RaiseOnce(currentLevel, InDungeon());
}

// ----- scene

void GameEvent::Wake() {
  currentLevel = CommonModel::Instance().OpenLevel();
  if (Instance() && Instance() != this) {
    Destroy(object);
  } else {
    instance = Ref<GameEvent>(this);
  }
}

void GameEvent::OnEnable() {
  Scenes::Loaded().RemoveOwner(this);
  Scenes::Loaded().Add(this, [this](const std::string& scene) { OnSceneLoaded(scene); });
}

void GameEvent::OnDisable() { Scenes::Loaded().RemoveOwner(this); }

void GameEvent::OnSceneLoaded(const std::string& scene) {
  if (scene == "map") SetGameStatus(GameState::Map);
  if (scene == "game") OnEnterGame().Raise();
}

// ----- the state

bool GameEvent::IsUndecided() {
  const GameEvent* game = Instance();
  return game && !game->hasPlayerDecided && !game->winStarted && !LevelEntry::IsLeaving() &&
         game->gameStatus <= GameState::Pause;
}

void GameEvent::SetGameStatus(GameState status) {
  if (status != gameStatus) {
    GameUtils::Log("StateChange:" + ToName(status));
    oldStatus = gameStatus;
    if (!Enter(status)) return;
    OnStatus().Raise(status);  // its listeners still read the old state
  }
  if (status == GameState::PreFailed) EnterPreFailed();
  gameStatus = status;
}

bool GameEvent::Enter(GameState status) {
  switch (status) {
    case GameState::Playing:
      return EnterPlaying();
    case GameState::OutOfMoves:
      return EnterOutOfMoves();
    case GameState::BeginNewTurn:
      if (auto action = std::exchange(*NewTurnAction, nullptr)) action();
      return true;
    case GameState::WinProccess:
      GameUtils::Log("WinProccess started!");
      PropsTips::HideSelectPropEffect();
      if (!winStarted) StartRoutine(WinAction());
      return true;
    case GameState::GameOver:
      PropsTips::HideSelectPropEffect();
      StartRoutine(GameOverAction());
      return true;
    default:
      return true;
  }
}

double GameEvent::GetSpeedUp() { return std::max(1.f, GameSpeedChangeButton::GetLocalGameSpeed()); }

bool GameEvent::EnterPlaying() {
  Time::SetScale(1);
  if (gameStatus > GameState::Pause) return false;
  if (gameStatus == GameState::PreFailed || gameStatus == GameState::OutOfMoves) {
    if (LevelRules::Now().IsLost()) return false;
    ComeBackFromLose();
  }
  return true;
}

bool GameEvent::EnterOutOfMoves() {
  if (gameStatus == GameState::OutOfMoves || gameStatus > GameState::BeginNewTurn) return false;
  ++outofmovesTime;
  FirebaseRecordManager::RecordDataByEvent(
      "Level_Out_Of_Moves", {"LevelNum", currentLevel, "TargetDelta", TargetDelta(), "Times", outofmovesTime});
  if (LoginJson::isFirstDayPlay()) {
    FirebaseRecordManager::RecordDataByEvent("NewUser_FirstDay_Out_Of_Moves_Times",
                                             {"LevelNum", currentLevel, "Times", outofmovesTime});
  }
  PropsTips::HideSelectPropEffect();
  loss.Stop();
  loss = StartRoutine(LoseAction());
  return true;
}

void GameEvent::EnterPreFailed() {
  int row = LowestRow();
  if (row >= 0 && row <= kAlmostWinRow) {
    FirebaseRecordManager::RecordDataByEvent("AlmostWin", {"LevelNum", CommonModel::Instance().OpenLevel()});
  }
  mainscript* level = mainscript::Instance();
  if (level && level->vidirControl) level->vidirControl->PlayCharacterLose();
}

// ----- nothing in the game calls these

Signal<>& GameEvent::OnMapState() { return events->mapState; }

// The level's state machine and the events of levels won, lost and ended.
// The sequences after a win or a fail stand in GameEventSequences.cpp, the saved results in GameEventResults.cpp.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "level/plan/GameState.h"

class BubbleLauncher;

class GameEvent : public Component {
 public:
  static Single<GameEvent> Instance() { return *instance; }

  // ----- events; they outlive the scene
  // Heard before the state holds: State() still answers the old one, and another state that is set there is lost.
  static Signal<GameState>& OnStatus();
  static Signal<int, int>& OnWinGame();  // level; 0 a normal one, 1 in a dungeon, 2 in endless play
  static Signal<int, int>& OnGameEnd();  // level; 1 in a dungeon. Once a level, as the player gives up or it is over
  static Signal<int, int>& OnGameEndOnce();
  static Signal<int, int>& OnGameFailed();
  static Signal<int, int>& OnGameFailedOnce();
  static Signal<>& OnGoToMapEvent();
  static Signal<>& OnEnterGame();
  static inline Static<std::function<void()>> NewTurnAction;  // once, when the next turn begins
  static void SetOnGoToMapEvent(void (*action)());            // the same action is held once
  static void ClearAllEventAction();

  static double GetSpeedUp();  // how fast the player lets the game run; at least 1

  // That of the scene; Loading where there is none.
  static GameState State() { return Instance() ? Instance()->gameStatus : GameState::Loading; }
  // Until the next level: the ceremony's last shots may still fly when it has been skipped.
  static bool IsBeingWon() { return State() >= GameState::WinProccess && State() <= GameState::WinMenu; }
  // Neither won, lost nor left. Whoever would win or end the level, or let it go on for a price, asks this first.
  static bool IsUndecided();
  GameState GameStatus() const { return gameStatus; }
  void SetGameStatus(GameState status);
  bool WinStarted() const { return winStarted; }

  void GameWin();
  void GameFailed();
  void GameEnded();

  GameState gameStatus = GameState::Loading;
  GameState oldStatus = GameState::Loading;
  bool winStarted = false;
  bool hasPlayerDecided = false;  // he has bought on or given up, and the state is yet to say so
  int outofmovesTime = 0;
  int lastStarNum = -1;   // stars that the level held before this win; -1 until the result is recorded
  float limitAmount = 0;  // moves left when the win began
  int winScore = 0;
  int fallBallCount = 0;  // when the board was cleared at the win
  bool canSkip = false;
  bool isSkipWinProcess = false, isSkipWinMenu = false;
  int currentLevel = 0;
  int pushBallNum = 0;  // bonus bubbles of the win
  OptionalRef<Object> winPanel;
  FIELDS(GameEvent, winPanel)

  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;

  // ----- after the last move: GameEventSequences.cpp
  Routine WinAction();
  Routine LoseAction();
  Routine GameOverAction();
  Routine BubbleShootCleanNormal();  // the moves that are left fly as bonus bubbles
  void ComeBackFromLose();           // more moves have come
  void NormalLevelDataChangeApply();
  int WinScoreAdd() const;  // for the moves that were left
  void SkipAnim();
  METHODS(GameEvent, SkipAnim)

  // ----- saved results: GameEventResults.cpp
  void RecordLevelSuccessInfo();
  void RecordWinInfo();
  void ClearLevelFailTimes();

  // Nothing in the game calls these.
  static Signal<>& OnMapState();
  int CurrentLevel() const { return currentLevel; }

 private:
  // False when the state stays as it is.
  bool Enter(GameState status);
  bool EnterPlaying();
  bool EnterOutOfMoves();
  void EnterPreFailed();
  void OnSceneLoaded(const std::string& scene);
  void ShowWinBanner();
  void WinUIChangePrepare();
  void DropTheBoard();
  Vec3 GetNextBallEndPositionByRows() const;
  void ShowFailure();
  void ShootBonusBall(BubbleLauncher& launcher);
  void RecordWinEvents();
  void RecordFailEvents();
  void RecordMapLevel(int level);
  void RecordFirstPass(int level);
  void RecordDungeonLevel();
  bool hasEnded = false;
  RoutineHandle loss;  // the latest
  static inline Static<Ref<GameEvent>> instance;
};

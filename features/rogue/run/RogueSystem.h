// The run that is played: it brings the tower's rows to the board and ends each turn. All that threatens the player
// happens there, one thing after the other (EndTurn).
//
// What is shown of it reads `run` and listens to the signals.
#pragma once

#include "engine/core/Signal.h"
#include "features/rogue/rules/RogueRun.h"
#include "foundation/runtime/Singletons.h"

class Ball;
class RogueBoss;
class RogueSkillManager;

class RogueSystem : public ComponentSingleton<RogueSystem> {
 public:
  static constexpr const char* kBundle = "rogue";

  RogueRun run;
  Ref<RogueBoss> boss;  // once he has come
  Ref<RogueSkillManager> skillManager;
  bool hasFallen = false;  // the run is lost, not given up

  // ----- for who shows it
  Signal<> playerChanged;  // his points or his shield; also by an undo
  Signal<> linesLoaded;    // rows have entered, above the screen
  Signal<> bossChanged;    // he has come, or his points are others

  static bool IsActive() { return Instance(); }
  static void Begin(int chapter);  // as the level wakes

  // ----- asked by the level
  void InsertLines();
  bool CheckWin() const;

  // ----- at 0 points the offer opens ("Rogue_PreFailed"): going on answers it, closing it gives up
  void GoOn(int price);  // for coins with all points, and never again; after an advert (0) with half of them

  // ----- from skills and talents
  void PlayerHeal(int healNum);
  void SkillHasReach();
  void LetFall();  // what nothing holds any more

  void Wake() override;
  void OnStart() override;
  void Frame() override;

 private:
  void AttachDisplay();
  Routine EndTurn();
  Routine Attack();
  Routine Counted(Routine hit);
  Routine AttackBy(Ref<Ball> enemy, double wait);
  Routine Push();
  void CheckLines(int rowsLeft);
  Routine BallHitCharacter(Ref<Ball> ball);
  Routine PlayHitEffect(Vec3 from);
  void PlayerDamaged(bool hitByEnermy);
  Routine CheckPlayerHp();
  Routine Offer();
  Routine BossTurn();

  RoutineHandle turn;
  Ref<Object> border;      // what comes below it strikes the player
  double borderDepth = 0;  // below the screen's upper edge
  bool hasGoneOn = false;  // the latest offer was taken
  int hits = 0;            // on their way to the player
  bool wasStruck = false;  // since his points were looked at
  RogueRun atShot;         // for the undo
};

// Plays a level in the running program: starts it from its text, shoots into cells, waits for the next turn.
//
//   LevelBench level(kLevel);
//   ASSERT_TRUE(level.Shoot(2, 4));
//   ASSERT_TRUE(level.WaitForTurn());
//   EXPECT_EQ(level.Board(), "...B....");
#pragma once

#include <string>
#include <string_view>

#include "engine/app/TestBench.h"
#include "foundation/plain/ItemColor.h"
#include "level/plan/GameState.h"

class Ball;

class LevelBench : public TestBench {
 public:
  static constexpr double kLongFrame = 1.0 / 20;  // for many games in little time
  struct Options {
    int seed = 0;           // for other colours of random cells and shots
    double frame = kFrame;  // while it waits for a turn
  };

  // As that level, up to the first turn; Started tells whether it came to that.
  explicit LevelBench(std::string_view text, int number = 7);
  LevelBench(std::string_view text, int number, Options options);
  // The level that is being played in a running program.
  explicit LevelBench(Running running) : TestBench(running) {}
  // The same once more, also from a level that is being played.
  bool Start(std::string_view text, int number = 7);
  // The two halves of that: the level is loaded; the lessons before its first turn are confirmed.
  void Load(std::string_view text, int number);
  bool ReadLessons();
  bool Started() const { return started_; }

  GameState State() const;
  bool IsTurn() const;  // a bubble is ready, and the player may shoot it
  double Moves() const;
  // The colour of the bubble that the next shot takes; None when there is none.
  ItemColor ShotColor() const;
  void SetShotColor(ItemColor color);

  // Taps beside the spotlight of a lesson that takes the touches, if there is one. Aiming begins with this.
  void DismissLesson();
  // The finger goes down and looks for a direction in which the shot lands in that cell, also over a wall. False when
  // there is none; the finger then stays down.
  bool Aim(int row, int column);
  bool Shoot(int row, int column);  // and lifts it; the next frame is the shot's first
  // Until the board has settled and the next bubble is ready, or the level has ended.
  bool WaitForTurn(double limit = 15);

  Ball* At(int row, int column) const;  // null for an empty cell
  int BallCount() const;
  // A line for each row down to the last bubble: R Y G B V, # for all others, "." for an empty cell.
  std::string Board() const;
  Vec2 CellOnScreen(int row, int column) const;

 private:
  bool AimsAt(Vec2 finger, int row, int column);
  bool started_ = false;
  double frame_ = kFrame;
};

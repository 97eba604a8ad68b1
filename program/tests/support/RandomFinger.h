// Touches the running game without any plan, to find what no player was expected to do. It prefers buttons that it has
// seldom tapped, also taps twice, in haste and anywhere, and between its touches things happen to the phone
// (`Mishaps`).
//
//   TestBench bench("menu");
//   EXPECT_TRUE(RandomFinger({.level = 35, .seed = 7}).Touch(300));
//
// Faults are a logged error, a balance below 0, coins that go by a tap on something without a price, and a dead end:
// after each stretch the Wanderer must find his way to a free map. Each step is logged before it is taken, so the last
// ones stand above the fault, also above a crash. The same seed takes the same steps from the same saved game.
#pragma once

#include <atomic>
#include <map>
#include <string>

#include "engine/app/Sight.h"
#include "engine/time/Random.h"
#include "level/tests/support/LevelBench.h"

class RandomFinger {
 public:
  struct Options {
    int level = 1;  // the player is brought that far: at first, and whenever the finger has deleted his progress
    int seed = 1;
  };
  explicit RandomFinger(Options options);
  ~RandomFinger();

  // Goes on after a fault, to find more. False when there was one.
  bool Touch(int touches);

 private:
  void TakeStep();
  void RunOutOfMoves();
  void TapAButton();
  const Sight::Reach& PickSeldomTapped(const std::vector<Sight::Reach>& buttons);
  void TapAnywhere();
  void DragAnywhere();
  void Tap(const Sight::Reach& meant, const std::string& what);
  void Linger();

  void EndStretch();
  void KeepTheLevel();
  void PlayToAWin();
  void GiveSomethingToSpend();
  void CheckTheMapAtRest();
  void CheckBalances();
  void CheckSpending();
  void StartAgainIfEnded();

  Vec2 AnyPlace();
  bool OneIn(int cases) { return chance_.Int(0, cases) == 0; }
  void Tell(const std::string& step) const;

  LevelBench bench_{TestBench::Running{}};
  int level_;
  RandomSource chance_;              // its own: what the game draws doesn't move the finger
  std::map<std::string, int> taps_;  // by a button's path without its numbers
  int touches_ = 0, stretches_ = 0;
  int coins_ = 0;  // after the last step
  bool hasMeantAPrice_ = false;
  std::atomic<int> faults_ = 0;  // any thread may log
  int listener_;
};

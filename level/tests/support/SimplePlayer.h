// Plays a level to its end as somebody would who looks at the board, tries every aim and takes the best match. Swaps
// the two bubbles of the launcher when the next one is of more use.
//
//   LevelBench level(text, 12);
//   EXPECT_TRUE(SimplePlayer(level).Play());
#pragma once

#include <climits>
#include <functional>
#include <map>
#include <vector>

#include "engine/core/Math.h"
#include "level/tests/support/BoardModel.h"

class LevelBench;

class SimplePlayer {
 public:
  explicit SimplePlayer(LevelBench& level) : level_(level) {}
  bool Play();   // whether the level was won
  bool Shoot();  // once; false when no aim leads anywhere

  // The shot that would take the most bubbles in this turn, with the luckiest colour.
  struct GreatShot {
    int taken = 0;
    BoardModel::Cell cell;
    ItemColor color = ItemColor::None;
  };
  GreatShot FindGreatestShot();
  // The colours that find a group in this turn, and the most bubbles that a shot of each would take.
  std::map<ItemColor, int> FindFits(bool offWalls = true);  // false: only by shots that bounce off no wall

  std::function<void()> beforeShot = [] {};
  bool misses = false;        // he takes the worst shot in place of the best
  int shots = 0;              // that took a move
  int fewestMoves = INT_MAX;  // that were left after a shot
  // Turns in which neither of the two waiting bubbles found a group, and the most of them on end.
  int emptyTurns = 0, emptyOnEnd = 0;

 private:
  struct Aim {
    BoardModel::Cell cell;
    Vec2 finger;
    bool isStraight = false;
  };
  BoardModel Look() const;
  std::vector<Aim> FindAims();
  // Tells what each aim would do with each colour in play.
  void TryAll(const std::function<void(const Aim&, ItemColor, const BoardModel::Outcome&)>& tell);

  void CountEmpty(bool isEmpty);

  LevelBench& level_;
  int emptyNow_ = 0;  // on end
};

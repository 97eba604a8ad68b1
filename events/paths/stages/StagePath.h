// A path that is cut into stages, each with a prize at its end. Its levels are drawn from one pool, anew for each run:
// the garden's and Halloween's differ by names, looks and what they pay.
#pragma once

#include <string>
#include <vector>

#include "events/paths/core/LevelPath.h"
#include "level/road/start/MenuPlayHooks.h"

struct StagePath : LevelPath {
  std::string levelsKey;                                // saved: the drawn levels, counted from the pool's first
  std::vector<int> blocks;                              // how many levels of the pool each stage draws from
  PlayMode::Level manner;                               // how its levels look, and what they cost and pay
  LevelLocalBtnType dress = LevelLocalBtnType::Normal;  // of the panel before them

  static StagePath Garden();
  static StagePath Halloween();

  std::vector<int> Levels() const;  // the first call of a run draws them
  PlayMode::Level NextLevel() const;
  bool HasNews() const;  // a win that is yet to be shown, or a prize to be given

 private:
  std::vector<int> Draw() const;
};

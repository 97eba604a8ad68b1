// The text of a level for a test: its rows, and what the test needs to be otherwise than usual.
//
//   LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n", {.moves = 2}));
#pragma once

#include <string>
#include <string_view>

struct LevelTraits {
  int mode = 0, moves = 20, colors = 3;
  std::string_view stars = "1000/2000/3000";
  std::string_view randomColors = "1/0/0/1/0";
  std::string_view order = "rrr";  // of the launcher's first bubbles; empty: any
  bool usesEnergy = false;
  int difficulty = 0;
};

std::string SmallLevel(std::string_view rows, const LevelTraits& traits = {});

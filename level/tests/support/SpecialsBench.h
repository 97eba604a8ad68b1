// A small level for one mechanic: red shots among bubbles that aren't red, so that nothing matches by chance.
#pragma once

#include <string>
#include <string_view>

#include "level/tests/support/LevelBench.h"

class SpecialsBench : public LevelBench {
 public:
  explicit SpecialsBench(std::string_view rows, int mode = 0);

  // A red shot into that cell, up to the next turn. Answers the seconds from its landing; fails the test without one.
  double Turn(int row, int column);
  void Land(int row, int column);  // the same, up to the frame of its landing
  std::string Row(int row) const;  // as Board writes it
};

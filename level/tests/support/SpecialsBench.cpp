#include "level/tests/support/SpecialsBench.h"

#include <gtest/gtest.h>

#include "engine/core/Str.h"
#include "engine/time/Time.h"
#include "level/tests/support/SmallLevel.h"

SpecialsBench::SpecialsBench(std::string_view rows, int mode)
    : LevelBench(SmallLevel(rows, {.mode = mode, .colors = 5, .randomColors = "0/1/1/1/0"})) {
  EXPECT_TRUE(Started());
}

void SpecialsBench::Land(int row, int column) {
  ASSERT_TRUE(Aim(row, column)) << row << "," << column << "\n" << Board();
  SetShotColor(ItemColor::RED);
  Release();
  ASSERT_TRUE(StepUntil([this] { return State() == GameState::BlockedGame; }, 3));
}

double SpecialsBench::Turn(int row, int column) {
  Land(row, column);
  double landed = Time::Now();
  EXPECT_TRUE(WaitForTurn());
  return Time::Now() - landed;
}

std::string SpecialsBench::Row(int row) const {
  std::string board = Board();
  std::vector<std::string_view> rows = Split(board, "\n");
  return row < std::ssize(rows) ? std::string(rows[row]) : "";
}

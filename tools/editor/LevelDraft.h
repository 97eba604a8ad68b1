// A level as its author edits it: all that its text says, and nothing derived. Unlike the game's reader this one takes
// headers in any order and any item code, so that a draft can be opened and mended.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "level/plan/BoardRules.h"

struct LevelDraft {
  static constexpr int maxCols = LevelText::kColumns, maxRows = LevelText::kRows;

  TargetType target = TargetType::AllEliminate;
  LevelDifficult levelDifficult = LevelDifficult::NORMAL;
  int limitType = 0, limit = 40, colorLimit = 3;
  std::array<std::string, 3> stars{"10000", "20000", "30000"};
  std::array<int, 4> powerups{};
  std::array<int, 5> RandomColor{};
  std::string orderColor;
  int isOpenEngrgy = 1;
  std::vector<int> levelSquares = std::vector<int>(LevelText::kCells);
  std::vector<int> levelAttachSquares = std::vector<int>(LevelText::kCells);

  static int Cell(int col, int row) { return BoardRules::IndexOf({row, col}); }
  void ClearGrid();

  // Takes the text over whole and answers nothing; or stays as it is and answers what is wrong, and in which line.
  std::string ProcessGameDataFromString(std::string_view mapText);
  std::string ToText() const;
};

// A level as its text says it. Reading is a pure function: nothing of the level in play changes.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/plain/ItemColor.h"
#include "level/plan/LevelDifficult.h"
#include "level/plan/TargetType.h"

struct LevelText {
  static constexpr int kColumns = 11, kRows = 200, kCells = kColumns * kRows;

  TargetType target = TargetType::AllEliminate;
  LevelDifficult difficult = LevelDifficult::NORMAL;
  int maxCols = kColumns, maxRows = kRows;
  int limitAmount = 40;
  int colors = 0;  // for the launcher's fallback choice
  std::array<int, 3> stars{};
  std::array<int, 4> powerups{};     // 1: the prop is available
  std::array<int, 5> randomcolor{};  // 1: allowed; RED, YELLOW, GREEN, BLUE, VIOLET
  std::vector<ItemColor> orderColors;
  std::vector<int> WebProperty;
  bool IsUseEnergy = true;
  std::vector<int> map = std::vector<int>(kCells);  // places in the catalogue, column + row * 11
  std::vector<int> attachMap = std::vector<int>(kCells);
};

struct LevelTextResult {
  LevelText level;
  std::string error;  // "line 7: found "x", expected ..."; empty when the level was read
};

// The item and attachment counts say how far the catalogue reaches. A text that doesn't say its stars, props or colours
// has those of the level before.
LevelTextResult ReadLevelText(std::string_view text, int itemCount, int attachmentCount, const LevelText& before = {});

// In the form of a result's error, for the line that begins so; without a beginning, for the text's end.
std::string FaultInLine(std::string_view text, std::string_view beginning, std::string_view expected);

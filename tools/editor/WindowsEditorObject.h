// The generator's settings, and the level that they make: the same ones always make the same level.
#pragma once

#include <array>
#include <map>

#include "tools/editor/LeveLEditorSpriteData.h"
#include "tools/editor/LevelDraft.h"

struct WindowsEditorObject {
  using Weights = std::map<int, int>;    // by the place in the catalogue, 0 to 100
  using Chances = std::map<int, float>;  // in percent of all cells

  int RandomSeed = 1;
  int BlankProbNum = 50, SymmetryValue = 0, AttachProbNum = 10;  // percent
  std::array<float, 2> RowRange{50, 70};
  std::map<BallSpriteType, Weights> chooseBallDict;  // of items and of attachments
  int CurTotalRowNum = 0;                            // of the last level made

  WindowsEditorObject();  // every kind that has a picture weighs 0

  Chances DisplayBallProbText(BallSpriteType type) const;
  LevelDraft CreateLevelMap();

  void SaveText() const;
  void GetText();  // what is missing or damaged stays as it is
};

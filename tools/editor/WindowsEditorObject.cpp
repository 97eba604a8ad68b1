/*
 * Makes a random level from weights and percentages, and keeps these settings as one line of text
 * in the preferences. The weights are first turned into chances per cell, then each cell draws an
 * item and an attachment or copies its mirror cell. Saving and loading must agree on the order and
 * separators of the parts. Loading expects the weight tables to be there already, as the
 * constructor makes them.
 */
#include "tools/editor/WindowsEditorObject.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "engine/time/Random.h"

namespace {

using enum BallSpriteType;

constexpr const char* kSettingsKey = "CreateData";
constexpr int kAll = 100;  // percent

int GetRandom(RandomSource& random, const WindowsEditorObject::Chances& chances) {
  // Each chance is taken off the draw until it is used up. With 20 for kind 1 and 30 for kind 2, a
  // draw of 45 leaves 25, then -5, and gives kind 2; a draw of 70 leaves 20 and gives 0.
  float rest = random.Float(0, kAll);
  for (auto [kind, chance] : chances) {
    rest -= chance;
    // Without the second test a draw of 0 would pick a leading kind whose chance is 0.
    if (rest <= 0 && chance > 0) return kind;
  }
  return 0;
}

LevelDraft EmptyLevel() {
  return {.limit = 30,
          .colorLimit = 3,
          .stars = {"1500", "10000", "30000"},
          .powerups = {1, 1, 1, 1},
          .RandomColor = {1, 1, 1, 1, 1},
          .orderColor = "r"};
}

template <class Number>
void Take(std::string_view text, Number& value, int most) {
  std::optional<Number> read = ToNumber<Number>(text);
  // Out of range means refused, not clamped: with a most of 100, "120" leaves the value alone.
  if (read && *read >= 0 && *read <= most) value = *read;
}

void TakeWeights(std::string_view text, WindowsEditorObject::Weights& weights) {
  for (std::string_view entry : Split(text, "*")) {
    std::vector<std::string_view> sides = Split(entry, "/");
    auto known = weights.find(ToNumber<int>(sides[0]).value_or(0));
    // Only kinds already in the table are set, so saved text can't add one that has no picture
    // now.
    if (sides.size() == 2 && known != weights.end()) Take(sides[1], known->second, kAll);
  }
}

}  // namespace

WindowsEditorObject::WindowsEditorObject() {
  for (BallSpriteType type : {BasicSprite, AttachSprite}) {
    Weights& weights = chooseBallDict[type];
    for (auto& [kind, picture] : LeveLEditorSpriteData::GetSpriteDict(type)) weights[kind] = 0;
  }
}

WindowsEditorObject::Chances WindowsEditorObject::DisplayBallProbText(BallSpriteType type) const {
  // Items share what the blanks leave over. With 50 percent blank, weights 1 and 3 become 12.5 and
  // 37.5.
  int share = type == BasicSprite ? kAll - BlankProbNum : AttachProbNum, total = 0;
  for (auto [kind, weight] : chooseBallDict.at(type)) total += weight;
  Chances chances;
  // With all weights at 0 the divisor is 1, and all chances come out as 0.
  for (auto [kind, weight] : chooseBallDict.at(type))
    chances[kind] = static_cast<float>(weight * share) / static_cast<float>(std::max(1, total));
  return chances;
}

LevelDraft WindowsEditorObject::CreateLevelMap() {
  Chances items = DisplayBallProbText(BasicSprite), attachments = DisplayBallProbText(AttachSprite);
  // Seeded anew for each level. Adding, dropping or reordering a draw below changes the level that
  // a seed gives.
  RandomSource random(RandomSeed);
  CurTotalRowNum = random.Int(static_cast<int>(RowRange[0]), static_cast<int>(RowRange[1]) + 1);
  LevelDraft level = EmptyLevel();
  for (int row = 0; row < std::min(CurTotalRowNum, LevelDraft::maxRows); ++row) {
    int cells = BoardRules::Width(row);
    for (int col = 0; col < cells; ++col) {
      int cell = LevelDraft::Cell(col, row), mirror = LevelDraft::Cell(cells - 1 - col, row);
      // A mirror cell can be copied only once it is filled. In a row of 11, column 8 may copy
      // column 2, while column 2 draws for itself.
      bool isCopy = random.Int(0, kAll) < SymmetryValue && mirror < cell;
      int item = isCopy ? level.levelSquares[mirror] : GetRandom(random, items);
      int attachment = isCopy ? level.levelAttachSquares[mirror] : GetRandom(random, attachments);
      level.levelSquares[cell] = item;
      // An empty cell carries no attachment, even if one was drawn.
      level.levelAttachSquares[cell] = item ? attachment : 0;
    }
  }
  return level;
}

void WindowsEditorObject::SaveText() const {
  std::string text = Str(RandomSeed, "|", BlankProbNum, "|", AttachProbNum, "|", CurTotalRowNum, "<", RowRange[0], "|",
                         RowRange[1], "<");
  // GetText takes the first table for items and the second for attachments, so the map's key order
  // is part of the format.
  for (auto& [type, weights] : chooseBallDict) {
    for (auto [kind, weight] : weights) text += Str(kind, "/", weight, "*");
    text += "<";
  }
  Preferences::SetText(kSettingsKey, text);
  Preferences::Save();
}

void WindowsEditorObject::GetText() {
  // The views below point into this string, so it has to live until the end of the method.
  std::string text = Preferences::GetText(kSettingsKey);
  std::vector<std::string_view> parts = Split(text, "<");
  // Padding with empty parts lets short or missing text be indexed; an empty part then leaves its
  // setting alone.
  parts.resize(4);
  std::vector<std::string_view> numbers = Split(parts[0], "|"), rows = Split(parts[1], "|");
  numbers.resize(4);
  rows.resize(2);
  RandomSeed = ToNumber<int>(numbers[0]).value_or(RandomSeed);
  Take(numbers[1], BlankProbNum, kAll);
  Take(numbers[2], AttachProbNum, kAll);
  Take(numbers[3], CurTotalRowNum, LevelDraft::maxRows);
  Take(rows[0], RowRange[0], LevelDraft::maxRows);
  Take(rows[1], RowRange[1], LevelDraft::maxRows);
  TakeWeights(parts[2], chooseBallDict[BasicSprite]);
  TakeWeights(parts[3], chooseBallDict[AttachSprite]);
}

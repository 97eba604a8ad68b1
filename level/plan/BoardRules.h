// The board's rules that need no bubble's object. The game asks them, and so do the check of all levels and the tests'
// player, who look at a board without a scene.
#pragma once

#include <algorithm>
#include <cstdlib>
#include <utility>
#include <vector>

#include "engine/core/Enum.h"
#include "level/plan/Kinds.h"
#include "level/plan/LevelText.h"

// Clockwise.
ENUM(Direction, TOP_LEFT, TOP_RIGHT, RIGHT, BOTTOM_RIGHT, BOTTOM_LEFT, LEFT)

struct GridCell {
  int row = -1, column = -1;
  bool operator==(const GridCell&) const = default;
};

namespace BoardRules {

// ----- the grid: even rows have 11 cells, odd ones 10, half a cell further right

constexpr size_t kNeighbours = 6;

constexpr int Width(int row) { return row % 2 ? LevelText::kColumns - 1 : LevelText::kColumns; }
constexpr int IndexOf(GridCell cell) { return cell.row * LevelText::kColumns + cell.column; }  // in a list of all cells
constexpr bool IsInside(GridCell cell, int rows) {
  return cell.row >= 0 && cell.row < rows && cell.column >= 0 && cell.column < Width(cell.row);
}

constexpr GridCell Next(GridCell from, Direction way) {
  constexpr int rows[] = {-1, -1, 0, 1, 1, 0};
  constexpr int evenColumns[] = {-1, 0, 1, 0, -1, -1}, oddColumns[] = {0, 1, 1, 1, 0, -1};
  auto step = static_cast<size_t>(way);
  return {from.row + rows[step], from.column + (from.row % 2 ? oddColumns : evenColumns)[step]};
}

// The neighbours on a board of so many rows, clockwise from the top left.
inline std::vector<GridCell> Around(GridCell cell, int rows) {
  std::vector<GridCell> found;
  for (size_t way = 0; way < kNeighbours; ++way) {
    GridCell next = Next(cell, static_cast<Direction>(way));
    if (IsInside(next, rows)) found.push_back(next);
  }
  return found;
}

// The columns of a row that lie within a distance of a cell, also beyond the board's edges. The row lies within it.
struct Span {
  int first, last;
};
inline Span ColumnsWithin(GridCell center, int row, int radius) {
  int rowsApart = std::abs(row - center.row);
  int half = radius - rowsApart / 2;
  if (rowsApart % 2 == 0) return {center.column - half, center.column + half};
  return center.row % 2 ? Span{center.column - (half - 1), center.column + half}
                        : Span{center.column - half, center.column + (half - 1)};
}

// The bubbles that fall, row by row. The top row holds, a web with a neighbour, and whatever touches one that holds. In
// play `mainscript::FallBalls` finds them, among bubbles that may move or go at that moment.
template <class IsBubble, class IsWeb>
std::vector<GridCell> FindLoose(int rows, const IsBubble& isBubble, const IsWeb& isWeb) {
  std::vector<GridCell> bubbles, held;
  std::vector<char> holds(rows * LevelText::kColumns);
  auto hold = [&](GridCell cell) {
    if (isBubble(cell) && !std::exchange(holds[IndexOf(cell)], true)) held.push_back(cell);
  };
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < Width(row); ++column) {
      GridCell cell{row, column};
      if (!isBubble(cell)) continue;
      bubbles.push_back(cell);
      if (row == 0 || (isWeb(cell) && std::ranges::any_of(Around(cell, rows), isBubble))) hold(cell);
    }
  }
  while (!held.empty()) {
    GridCell cell = held.back();
    held.pop_back();
    for (GridCell next : Around(cell, rows)) hold(next);
  }
  std::erase_if(bubbles, [&](GridCell cell) { return holds[IndexOf(cell)]; });
  return bubbles;
}

// ----- kinds

constexpr size_t kMatch = 3;  // so many of one colour pop

// Whether a bubble belongs to a group of that colour; those of two colours belong to both.
inline bool Matches(const ItemKind& kind, ItemColor color) {
  if (kind.color != color && kind.othercolor != color) return false;
  switch (kind.color) {
    case ItemColor::Unbreakable:
    case ItemColor::Transparent:
    case ItemColor::None:
      return false;
    default:
      break;
  }
  return kind.itemType == ItemTypes::Simple || kind.itemType == ItemTypes::Cub || kind.itemType == ItemTypes::Elf ||
         kind.itemType == ItemTypes::Three_elimination;
}

// What is left of a bubble of two colours once it was hit by one of them; None when all of it goes.
inline ItemColor ColorLeft(const ItemKind& kind, ItemColor hit) {
  if (kind.HasOneColor()) return ItemColor::None;
  if (hit == kind.color) return kind.othercolor;
  return hit == kind.othercolor ? kind.color : ItemColor::None;
}

// A shot that lands beside it runs its power.
inline bool GoesOffAtATouch(const ItemKind& kind) {
  return kind.itemType == ItemTypes::Extra || kind.itemType == ItemTypes::Enermy;
}

// Nothing destroys it; it only falls.
constexpr bool IsObstacle(Powerups power) { return power == Powerups::GEAR || power == Powerups::TREE_HOLLOW; }

// How many cells away its blast reaches; 0 for what has none.
constexpr int BlastRadius(Powerups power) {
  switch (power) {
    case Powerups::ENERGY:
      return 2;
    case Powerups::BOMB:
    case Powerups::BLAST:
    case Powerups::SPLIT_BOMB:
    case Powerups::COUNTDOWN_BOMB:  // at least; it grows with its count
      return 1;
    default:
      return 0;
  }
}

}  // namespace BoardRules

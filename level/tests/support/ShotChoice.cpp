#include "level/tests/support/ShotChoice.h"

#include <algorithm>
#include <climits>
#include <deque>

namespace {

constexpr double kFallen = 1.2, kElf = 3, kMove = 5, kRescued = 12, kClimbed = 4, kWall = 6, kPetWall = 2, kEnemy = 40;

// The fewest bubbles that lie between a cell and open space: for the ghost to the top, for a pet to the shooter.
int Wall(const BoardModel& board, BoardModel::Cell start, bool isUp) {
  constexpr int columns = BoardModel::kColumns;
  std::vector<int> walls(board.Rows() * columns, INT_MAX);
  std::deque<BoardModel::Cell> next{start};
  walls[start.row * columns + start.column] = 0;
  int lowest = board.LowestRow();
  while (!next.empty()) {
    BoardModel::Cell cell = next.front();
    next.pop_front();
    int here = walls[cell.row * columns + cell.column];
    if (isUp ? cell.row == 0 : cell.row > lowest) return here;
    for (BoardModel::Cell one : board.Around(cell)) {
      int& wall = walls[one.row * columns + one.column];
      bool isFree = !board.At(one).kind;
      if (wall <= here + !isFree) continue;
      wall = here + !isFree;
      isFree ? next.push_front(one) : next.push_back(one);
    }
  }
  return 0;
}

bool IsEnemy(const BoardModel::Bubble& bubble) { return bubble.kind && bubble.kind->itemType == ItemTypes::Enermy; }

double Walls(const BoardModel& board) {
  if (board.ghost.row >= 0) return kWall * Wall(board, board.ghost, true);
  double walls = 0;
  for (int row = 0; row <= board.LowestRow(); ++row) {
    for (int column = 0; column < BoardRules::Width(row); ++column) {
      const BoardModel::Bubble& bubble = board.At({row, column});
      if (bubble.isTarget) walls += kPetWall * Wall(board, {row, column}, false);
      if (IsEnemy(bubble)) walls += kEnemy + kWall * Wall(board, {row, column}, false);
    }
  }
  return walls;
}

double Judge(const BoardModel& before, const BoardModel& after, const BoardModel::Outcome& shot) {
  if (after.IsWon()) return 1000;
  return shot.popped + kFallen * shot.fallen + kElf * shot.elves + kMove * shot.moves + kRescued * shot.rescued +
         kClimbed * shot.climbed + Walls(before) - Walls(after);
}

}  // namespace

double ShotChoice::Worth(const BoardModel& board, BoardModel::Cell cell, ItemColor color) {
  BoardModel after = board;
  BoardModel::Outcome shot = after.Shoot(cell, color);
  double worth = Judge(board, after, shot);
  // Nothing went: beside its own colour it is of use, low in the way of others it harms.
  if (!shot.popped) worth += 0.6 * static_cast<double>(board.Group(cell, color).size()) - 2 - 0.05 * cell.row;
  return worth;
}

double ShotChoice::WorthOfBlast(const BoardModel& board, BoardModel::Cell cell) {
  BoardModel after = board;
  return Judge(board, after, after.Blast(cell));
}

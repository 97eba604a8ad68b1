// The hexagonal grid: even rows have 11 cells, odd ones 10, half a cell further right.
#include <algorithm>
#include <cmath>

#include "engine/physics/Collider.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kMiddleColumn = 5;  // of even rows, on x = 0

// A walk over rows or columns, in either direction.
struct GetSquaresParameters {
  int start, max, step;
  bool GetEnd(int a1, int a2) const { return step > 0 ? a1 <= a2 : a1 >= a2; }  // whether it goes on
};

}  // namespace

void creatorBall::createMesh() {
  Vec3 cell = mainscript::Instance()->gridSize;
  Vec3 place = object->Position();
  for (int row = 0; row < rows; ++row) {
    double offset = row % 2 ? offsetStep : 0;
    for (int column = 0; column < BoardRules::Width(row); ++column) {
      Object* made = GamePrefabPool::Instance()->SpawnGrid();
      made->SetPosition({offset + cell.x * (column - kMiddleColumn), place.y - cell.y * row, 0});
      made->SetTag("Mesh");
      Square& square = *made->Get<Square>();
      square.offset = offset;
      square.row = row;
      square.col = column;
      square.Init();
      square.boxCollider->SetEnabled(row == 0);
      squares[row][column] = square;
    }
  }
}

Square* creatorBall::GetSquareNullAble(int row, int column) {
  return BoardRules::IsInside({row, column}, maxRows) ? squares[row][column].Get() : nullptr;
}

Square* creatorBall::GetSquare(int row, int column) {
  row = std::clamp(row, 0, std::max(0, maxRows - 1));
  return GetSquareNullAble(row, std::clamp(column, 0, BoardRules::Width(row) - 1));
}

Square* creatorBall::GetDirectionSquare(Square& square, Direction direction) {
  if (static_cast<size_t>(direction) >= BoardRules::kNeighbours) return &square;
  GridCell next = BoardRules::Next({square.row, square.col}, direction);
  return GetSquareNullAble(next.row, next.column);
}

Direction creatorBall::DirectionRotate(Direction direction, bool forward) {
  constexpr int count = BoardRules::kNeighbours;
  return static_cast<Direction>((static_cast<int>(direction) + (forward ? 1 : count - 1)) % count);
}

Direction creatorBall::DirectionRotate(Direction direction, int times, bool forward) {
  for (int i = 0; i < times; ++i) direction = DirectionRotate(direction, forward);
  return direction;
}

bool creatorBall::IsSquareNearByTarget(const Square& square, const Square& target, int radius) {
  return IsSquareNearByTarget(square.row, square.col, target.row, target.col, radius);
}

bool creatorBall::IsSquareNearByTarget(int row, int column, int targetRow, int targetColumn, int radius) {
  if (std::abs(row - targetRow) > radius) return false;
  auto [first, last] = BoardRules::ColumnsWithin({targetRow, targetColumn}, row, radius);
  return column >= first && column <= last;
}

std::vector<Ref<Square>> creatorBall::GetSquaresAround(const Square& square, int radius) {
  std::vector<Ref<Square>> found;
  for (int row = square.row - radius; row <= square.row + radius; ++row) {
    auto [first, last] = BoardRules::ColumnsWithin({square.row, square.col}, row, radius);
    for (int column = first; column <= last; ++column) {
      if (Square* cell = GetSquareNullAble(row, column)) found.push_back(cell);
    }
  }
  return found;
}

std::vector<Ref<Square>> creatorBall::GetSquaresCircle(const Square& square, int radius) {
  std::vector<Ref<Square>> found;
  for (int row = square.row - radius; row <= square.row + radius; ++row) {
    auto [first, last] = BoardRules::ColumnsWithin({square.row, square.col}, row, radius);
    bool whole = std::abs(row - square.row) == radius;
    for (int column = first; column <= last; column += whole ? 1 : std::max(1, last - first)) {
      if (Square* cell = GetSquareNullAble(row, column)) found.push_back(cell);
    }
  }
  return found;
}

void creatorBall::EnableGridCollidersAroundSquare(const Square& square) {
  for (auto& cell : GetSquaresAround(square, 1)) cell->boxCollider->SetEnabled(true);
}

std::vector<Ref<Square>> creatorBall::GetLineSquare(int row) {
  std::vector<Ref<Square>> line;
  row = std::clamp(row, 0, std::max(0, maxRows - 1));
  for (int column = 0; column < BoardRules::Width(row); ++column) line.push_back(GetSquare(row, column));
  return line;
}

bool creatorBall::CheckLineHasBall(int row) {
  for (int column = 0; column < maxCols; ++column) {
    Square* cell = GetSquare(row, column);
    if (cell && cell->Busy()) return true;
  }
  return false;
}

int creatorBall::GetLastLineRow() {
  for (int row = maxRows - 1; row >= 0; --row) {
    if (CheckLineHasBall(row)) return row;
  }
  return -1;
}

std::vector<Ref<Square>> creatorBall::GetLastLineSquares(int lines, bool occupiedOnly) {
  mainscript* level = mainscript::Instance();
  Ball* lowest = level ? level->lowestBall.Get() : nullptr;
  int start = lowest ? lowest->Row : GetLastLineRow();
  if (start < 0) start = maxRows - 1;
  std::vector<Ref<Square>> found;
  for (int row = start; row > start - lines; --row) {
    for (int column = 0; column < maxCols; ++column) {
      Square* cell = GetSquare(row, column);
      if (cell && (!occupiedOnly || cell->Busy())) found.push_back(cell);
    }
  }
  return found;
}

std::vector<Ref<Square>> creatorBall::WorldPositionToSquare(Vec3 point, double radius, int givenRow) {
  Vec3 cell = mainscript::Instance()->gridSize;
  double depth = GetSquare(0, 0)->object->Position().y + cell.y / 2 - point.y;  // below the upper edge of row 0
  int row = givenRow == -1 ? static_cast<int>(depth / cell.y) : givenRow;
  double inRow = std::fmod(depth, cell.y);

  double shift = row % 2 ? offsetStep : 0;
  double along = point.x - shift + (point.x >= 0 ? cell.x / 2 : -cell.x / 2);
  int column = static_cast<int>(along / cell.x) + kMiddleColumn;
  double inCell = std::abs(std::fmod(along, cell.x));  // from the edge that is nearer to the board's middle
  // Shifted rows have a cell's left edge in the very middle.
  bool right = point.x > 0 || (point.x == 0 && shift != 0);

  std::vector<Ref<Square>> found;
  auto add = [&](int r, int c) {
    if (Square* there = GetSquare(r, c)) found.push_back(there);
  };
  auto addNeighbours = [&](int r) {
    if (inCell >= cell.x / 2) add(r, shift != 0 ? (right ? column + 1 : column) : (right ? column : column - 1));
    if (inCell <= cell.x / 2) add(r, shift != 0 ? (right ? column : column + 1) : (right ? column - 1 : column));
  };
  auto addBeside = [&](int c) {
    Square* there = GetSquare(row, c);
    if (there && std::find(found.begin(), found.end(), Ref<Square>(there)) == found.end()) found.push_back(there);
  };

  add(row, column);
  if (radius > inRow) addNeighbours(row - 1);
  if (radius > cell.y - inRow) addNeighbours(row + 1);
  int last = BoardRules::Width(row) - 1;
  if (point.x < 0) {
    if (column >= 0 && radius > inCell && column < last) addBeside(column + 1);
    if (radius > cell.x - inCell && column > 0) addBeside(column - 1);
  } else if (right) {
    if (column > 0 && column <= last && radius > inCell) addBeside(column - 1);
    if (radius > cell.x - inCell && column < last) addBeside(column + 1);
  }
  return found;
}

Square* creatorBall::NearestEmptySquare(Vec3 point, double radius) {
  Square* nearest = nullptr;
  auto away = [&](const Square& cell) { return Distance(cell.object->Position(), point); };
  for (auto& cell : WorldPositionToSquare(point, radius)) {
    if (!cell->Busy() && (!nearest || away(*cell) < away(*nearest))) nearest = cell.Get();
  }
  return nearest;
}

// ----- nothing in the game calls these

Direction creatorBall::GetDirection(const Square& target, const Square& center) {
  bool isLeft = target.col < center.col + center.row % 2;
  if (target.row == center.row) return isLeft ? Direction::LEFT : Direction::RIGHT;
  if (target.row < center.row) return isLeft ? Direction::TOP_LEFT : Direction::TOP_RIGHT;
  return isLeft ? Direction::BOTTOM_LEFT : Direction::BOTTOM_RIGHT;
}

std::vector<Ref<Square>> creatorBall::GetSquares(int sectionX, int sectionY, int originX, int originY, bool withEmpty) {
  sectionX = std::clamp(sectionX, 0, maxCols);
  sectionY = std::clamp(sectionY, 0, maxRows);
  GetSquaresParameters down{originY, sectionY, sectionY < originY ? -1 : 1};
  GetSquaresParameters along{originX, sectionX, sectionX < originX ? -1 : 1};
  std::vector<Ref<Square>> found;
  for (int row = down.start; down.GetEnd(row, down.max); row += down.step) {
    int last = BoardRules::Width(std::abs(row)) - 1;
    for (int column = along.start; along.GetEnd(column, along.max); column += along.step) {
      // Walks to the left may begin beyond the row's end; those to the right end there.
      if (column > last && along.step > 0) break;
      column = std::min(column, last);
      Square* cell = GetSquare(row, column);
      if (cell && !cell->Busy() && !withEmpty) {
        Square* left = GetSquare(row, column - 1);
        if (left && left->Busy()) cell = left;
      }
      if (cell) found.push_back(cell);
    }
  }
  return found;
}

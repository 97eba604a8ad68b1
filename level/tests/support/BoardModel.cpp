#include "level/tests/support/BoardModel.h"

#include <algorithm>
#include <deque>

namespace {

constexpr int kRowsBelowGhost = 7;  // more leave the screen when it climbs
constexpr int kTopView = 5;         // from this row on the board's top is in sight, and the view stands still

bool IsIn(const std::vector<BoardModel::Cell>& cells, BoardModel::Cell cell) {
  return std::ranges::find(cells, cell) != cells.end();
}

// Obstacles and triples have no power to run.
bool GoesOffAtATouch(const BoardModel::Bubble& bubble) {
  return BoardRules::GoesOffAtATouch(*bubble.kind) && !bubble.isClosed &&
         !BoardRules::IsObstacle(bubble.kind->powerUp) && bubble.kind->powerUp != Powerups::TRIPLE;
}

}  // namespace

BoardModel::BoardModel(int rows, TargetType target, const std::vector<ItemKind>& items)
    : rows_(rows), target_(target), items_(&items), cells_(rows * kColumns) {}

int BoardModel::LowestRow() const {
  for (int i = static_cast<int>(cells_.size()) - 1; i >= 0; --i) {
    if (cells_[i].kind) return i / kColumns;
  }
  return -1;
}

int BoardModel::CountLeft() const {
  return static_cast<int>(std::ranges::count_if(
      cells_, [](const Bubble& one) { return one.kind && one.kind->color != ItemColor::Unbreakable; }));
}

bool BoardModel::IsWon() const {
  if (target_ == TargetType::Flee) return ghost.row == 0;
  return CountLeft() == 0 || (target_ == TargetType::RescuePets && pets == 0);
}

const ItemKind* BoardModel::Plain(ItemColor color) const {
  for (const ItemKind& kind : *items_) {
    if (kind.color == color && kind.itemType == ItemTypes::Simple) return &kind;
  }
  return nullptr;
}

bool BoardModel::IsMatch(const Bubble& bubble, ItemColor color) const {
  if (!bubble.kind || bubble.isClosed) return false;
  return bubble.isRing || BoardRules::Matches(*bubble.kind, color);
}

std::vector<BoardModel::Cell> BoardModel::Group(Cell start, ItemColor color) const {
  std::vector<Cell> group{start};
  for (size_t i = 0; i < group.size(); ++i) {
    for (Cell next : Around(group[i])) {
      if (IsMatch(At(next), color) && !IsIn(group, next)) group.push_back(next);
    }
  }
  return group;
}

// ----- what happens

void BoardModel::Remove(Cell cell) {
  if (At(cell).isTarget) {
    ++outcome_.rescued;
    --pets;
  }
  At(cell) = {};
}

void BoardModel::OpenAround(Cell cell) {
  for (Cell next : Around(cell)) {
    AttachmentTypes& on = At(next).attachment;
    if (on == AttachmentTypes::Ice) At(next).isClosed = false;
    if (on == AttachmentTypes::Ice || on == AttachmentTypes::Cloud) on = AttachmentTypes::None;
  }
}

void BoardModel::Pop(Cell cell, ItemColor color, bool byPower) {
  Bubble bubble = At(cell);
  if (!bubble.kind || BoardRules::IsObstacle(bubble.kind->powerUp)) return;
  OpenAround(cell);
  const ItemKind& kind = *bubble.kind;
  if (!byPower && kind.itemType == ItemTypes::Breakable && kind.appearBallAfterDestroyNum > 0) {
    At(cell).kind = &(*items_)[kind.appearBallAfterDestroyNum];
    return;
  }
  if (ItemColor left = BoardRules::ColorLeft(kind, color); !byPower && left != ItemColor::None) {
    At(cell).kind = Plain(left);
    return;
  }
  Remove(cell);
  ++outcome_.popped;
  outcome_.elves += kind.itemType == ItemTypes::Elf || kind.itemType == ItemTypes::Three_elimination;
  if (kind.itemType == ItemTypes::Extra) Execute(cell, kind, color);
}

void BoardModel::Line(Cell from, Direction way) {
  Cell cell = BoardRules::Next(from, way);
  for (; IsInside(cell) && cell.row >= firstRowSeen; cell = BoardRules::Next(cell, way)) Pop(cell, {}, true);
}

// The power of a bubble that has just left this cell.
void BoardModel::Execute(Cell cell, const ItemKind& kind, ItemColor color) {
  if (int radius = BoardRules::BlastRadius(kind.powerUp)) return BlastAround(cell, radius);
  switch (kind.powerUp) {
    case Powerups::FIREWORK:  // its rockets hit as many, but anywhere
      return BlastAround(cell, 1);
    case Powerups::ADD_FIVE_STEP:
    case Powerups::ADD_ONE_STEP:
      ++outcome_.moves;
      return;
    case Powerups::DEC_ONE_STEP:
      --outcome_.moves;
      return;
    case Powerups::WATER:
      Line(cell, Direction::LEFT);
      return Line(cell, Direction::RIGHT);
    case Powerups::ARROW_LEFT:
      return Line(cell, Direction::LEFT);
    case Powerups::ARROW_RIGHT:
      return Line(cell, Direction::RIGHT);
    case Powerups::ARROW_TOPLEFT:
      return Line(cell, Direction::TOP_LEFT);
    case Powerups::ARROW_TOPRIGHT:
      return Line(cell, Direction::TOP_RIGHT);
    case Powerups::POWERFUL_RUNE:
      for (int i = firstRowSeen * kColumns; i < static_cast<int>(cells_.size()); ++i) {
        const ItemKind* there = cells_[i].kind;
        if (!there || there->color >= ItemColor::random) continue;
        if (there->color == color || there->othercolor == color) Pop({i / kColumns, i % kColumns}, color, false);
      }
      return;
    default:
      return;
  }
}

void BoardModel::BlastAround(Cell cell, int radius) {
  for (int row = cell.row - radius; row <= cell.row + radius; ++row) {
    auto [first, last] = BoardRules::ColumnsWithin(cell, row, radius);
    for (int column = first; column <= last; ++column) {
      if (IsInside({row, column})) Pop({row, column}, {}, true);
    }
  }
}

BoardModel::Outcome BoardModel::Shoot(Cell cell, ItemColor color) {
  outcome_ = {};
  At(cell) = {Plain(color)};
  std::vector<Cell> around = Around(cell), powers;
  std::erase_if(around, [&](Cell next) { return !At(next).kind; });
  for (Cell next : around) {
    if (At(next).kind->powerUp == Powerups::BLACK_HOLE) {  // swallows the shot, and is something else after two
      At(cell) = {};
      return {.popped = 1};
    }
    if (GoesOffAtATouch(At(next))) powers.push_back(next);
  }

  std::vector<Cell> group = Group(cell, color);
  if (group.size() >= BoardRules::kMatch) {
    outcome_.matched = true;
    for (Cell one : group) Pop(one, color, false);
  }
  for (Cell next : around) {
    AttachmentTypes& on = At(next).attachment;
    if (on == AttachmentTypes::Cloud) on = AttachmentTypes::None;
    if (At(next).kind && At(next).kind->itemType == ItemTypes::Breakable && on == AttachmentTypes::None) {
      Pop(next, color, false);
    }
  }
  for (Cell next : powers) {
    if (!At(next).kind) continue;
    Powerups power = At(next).kind->powerUp;
    bool isEnemy = At(next).kind->itemType == ItemTypes::Enermy;
    Pop(next, color, true);
    if (isEnemy) continue;
    if (power != Powerups::BOMB && power != Powerups::ENERGY) Pop(cell, color, true);  // these take the shot along
  }
  Settle();
  return outcome_;
}

BoardModel::Outcome BoardModel::Blast(Cell cell) {
  outcome_ = {};
  BlastAround(cell, BoardRules::BlastRadius(Powerups::ENERGY));
  Settle();
  return outcome_;
}

BoardModel::Outcome BoardModel::SendElf(Cell cell) {
  outcome_ = {};
  ItemColor color = At(cell).kind->color;
  if (!IsMatch(At(cell), color)) {
    Pop(cell, color, false);
  } else {
    for (Cell one : Group(cell, color)) Pop(one, color, false);
  }
  Settle();
  return outcome_;
}

// ----- what follows

void BoardModel::Settle() {
  auto isBubble = [&](Cell cell) { return At(cell).kind != nullptr; };
  auto isWeb = [&](Cell cell) { return At(cell).attachment == AttachmentTypes::Web; };
  std::vector<Bubble> pets;
  for (Cell cell : BoardRules::FindLoose(rows_, isBubble, isWeb)) {
    Bubble loose = std::exchange(At(cell), {});
    if (loose.kind->itemType == ItemTypes::Cub) {
      pets.push_back(loose);
    } else {
      ++outcome_.fallen;
    }
  }
  for (const Bubble& pet : pets) LetFly(pet);
  if (target_ == TargetType::Flee) Climb();
}

// A freed pet settles beside a bubble of its colour, else beside any; without a place it leaves.
void BoardModel::LetFly(const Bubble& pet) {
  int lowest = LowestRow();
  std::vector<Cell> same, other;
  for (int row = std::max(0, firstRowSeen); row <= lowest; ++row) {
    for (int column = 0; column < BoardRules::Width(row); ++column) {
      Cell cell{row, column};
      if (!IsEmpty(cell)) continue;
      for (Cell next : Around(cell)) {
        if (At(next).kind) (IsMatch(At(next), pet.kind->color) ? same : other).push_back(cell);
      }
    }
  }
  const std::vector<Cell>& places = same.empty() ? other : same;
  if (!places.empty()) {
    draw_ = draw_ * 1103515245 + 12345;
    At(places[(draw_ >> 8) % places.size()]) = {pet.kind, AttachmentTypes::None, pet.isTarget};
  } else if (pet.isTarget) {
    ++outcome_.rescued;
    --pets;
  }
}

void BoardModel::Climb() {
  std::deque<Cell> next{ghost};
  std::vector<char> seen(cells_.size());
  seen[ghost.row * kColumns + ghost.column] = true;
  Cell best = ghost;
  int limit = std::max(ghost.row, LowestRow() + 1);
  while (!next.empty()) {
    Cell cell = next.front();
    next.pop_front();
    for (Cell one : Around(cell)) {
      char& was = seen[one.row * kColumns + one.column];
      if (was || At(one).kind || one.row > limit) continue;
      was = true;
      next.push_back(one);
      if (one.row < best.row) best = one;
    }
  }
  outcome_.climbed = ghost.row - best.row;
  ghost = best;
  if (outcome_.climbed <= 0) return;
  for (size_t i = (std::max(kTopView, ghost.row) + kRowsBelowGhost) * kColumns; i < cells_.size(); ++i) {
    outcome_.fallen += cells_[i].kind != nullptr;
    cells_[i] = {};
  }
}

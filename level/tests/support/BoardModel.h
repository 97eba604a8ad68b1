// A small model of a board that tells what a shot would do, in microseconds: matches, blasts, lines, falls, pets that
// fly on, the ghost's climb. It knows no elf's way, no clock and nothing that moves between two turns.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "level/plan/Kinds.h"
#include "level/plan/TargetType.h"

class BoardModel {
 public:
  static constexpr int kColumns = 11;
  struct Cell {
    int row = -1, column = -1;
    bool operator==(const Cell&) const = default;
  };
  struct Bubble {
    const ItemKind* kind = nullptr;  // null: the cell is empty
    AttachmentTypes attachment = AttachmentTypes::None;
    bool isTarget = false;
    bool isClosed = false;  // by ice, iron or a leaf
    bool isRing = false;    // has the colour of any shot
  };
  // What a shot did.
  struct Outcome {
    int popped = 0, fallen = 0, rescued = 0, climbed = 0, elves = 0, moves = 0;
    bool matched = false;
  };

  BoardModel(int rows, TargetType target, const std::vector<ItemKind>& items);

  Bubble& At(Cell cell) { return cells_[cell.row * kColumns + cell.column]; }
  const Bubble& At(Cell cell) const { return cells_[cell.row * kColumns + cell.column]; }
  bool IsInside(Cell cell) const {
    return cell.row >= 0 && cell.row < rows_ && cell.column >= 0 && cell.column < kColumns - cell.row % 2;
  }
  bool IsEmpty(Cell cell) const { return IsInside(cell) && !At(cell).kind && cell != ghost; }
  std::vector<Cell> Around(Cell cell) const;  // the neighbours on the board
  int LowestRow() const;                      // -1 for an empty board
  int Rows() const { return rows_; }
  int CountLeft() const;  // of those that must be cleared
  bool IsWon() const;

  // A bubble of that colour lands there.
  Outcome Shoot(Cell cell, ItemColor color);
  // A bubble of the energy lamp goes off there.
  Outcome Blast(Cell cell, int radius = 2);
  // An elf takes this bubble and its group along.
  Outcome SendElf(Cell cell);
  std::vector<Cell> Group(Cell start, ItemColor color) const;

  Cell ghost;            // row -1: none
  int firstRowSeen = 0;  // what lies above is out of sight
  int pets = 0;          // still to be rescued

 private:
  bool IsMatch(const Bubble& bubble, ItemColor color) const;
  void Pop(Cell cell, ItemColor color, bool byPower);
  void Remove(Cell cell);
  void Execute(Cell cell, const ItemKind& kind, ItemColor color);
  void BlastAround(Cell cell, int radius);
  void Line(Cell from, Powerups arrow);
  void OpenAround(Cell cell);
  void Settle();
  void LetFly(const Bubble& pet);
  void Climb();
  const ItemKind* Plain(ItemColor color) const;

  int rows_;
  TargetType target_;
  const std::vector<ItemKind>* items_;
  std::vector<Bubble> cells_;
  Outcome outcome_;
  unsigned draw_ = 1;
};

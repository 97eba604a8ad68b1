// A small model of a board that tells what a shot would do, in microseconds: matches, blasts, lines, falls, pets that
// fly on, the ghost's climb. It knows no elf's way, no clock and nothing that moves between two turns.
//
// It plays by BoardRules. What the game reads off its scene is told here anew: what a line meets, where a pet lands,
// the ghost's way, and when the level is won.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "level/plan/BoardRules.h"
#include "level/plan/TargetType.h"

class BoardModel {
 public:
  static constexpr int kColumns = LevelText::kColumns;
  using Cell = GridCell;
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

  Bubble& At(Cell cell) { return cells_[BoardRules::IndexOf(cell)]; }
  const Bubble& At(Cell cell) const { return cells_[BoardRules::IndexOf(cell)]; }
  bool IsInside(Cell cell) const { return BoardRules::IsInside(cell, rows_); }
  bool IsEmpty(Cell cell) const { return IsInside(cell) && !At(cell).kind && cell != ghost; }
  std::vector<Cell> Around(Cell cell) const { return BoardRules::Around(cell, rows_); }
  int LowestRow() const;  // -1 for an empty board
  int Rows() const { return rows_; }
  int CountLeft() const;  // of those that must be cleared
  bool IsWon() const;

  // A bubble of that colour lands there.
  Outcome Shoot(Cell cell, ItemColor color);
  // A bubble of the energy lamp goes off there.
  Outcome Blast(Cell cell);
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
  void Line(Cell from, Direction way);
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

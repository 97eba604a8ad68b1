// A cell of the hexagonal grid.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class Ball;
class BoxCollider;

class Square : public Component {
 public:
  int row = 0, col = 0;
  double offset = 0;        // the row's shift to the right
  bool isOccupied = false;  // reserved by something on its way here
  bool istarget = false;    // of a bubble in flight
  Ref<BoxCollider> boxCollider;
  static inline Static<bool> waitForAnim{false};  // the launcher's bubbles move
  static constexpr Vec3 boxFirstScale{0.6, 0.6, 0.6}, boxSecondScale{0.8, 0.8, 0.8};

  Ball* Busy() const;
  // The bubble takes this cell as its own unless it is marked NotSorting.
  void SetBusy(Ball* ball);
  bool CanOccupy() const;
  void TransferSquare(Square& target);  // all that is here moves there
  void Init();
  // Clockwise from the top left, around the centre.
  static std::vector<Ref<Square>> SortAroundSquareList(std::vector<Ref<Square>>& around, const Square& center);

  void Wake() override;

  // Nothing in the game calls these.
  void destroy();  // what fills it

  // Nothing in the game reads these.
  int nearEmptySquaresNum = -1;
  int passedWay = 0;  // paths laid through the cell
  std::string thisName;

 private:
  Ref<Ball> busy;
};

// Looks for a free lane through the board, by which a shot can reach its second row.
#pragma once

class LaneSearch {
 public:
  static bool ReachesTop();

 private:
  enum class Slant { None, Left, Right };  // a lane that has once swerved can't swerve back
  LaneSearch(int column, int lowest) : currentIndex(column), lowestRow(lowest) {}
  bool CheckNextSquareIsEmpty(int row, int col, Slant slant);
  bool IsFree(int row, int col);  // a bubble there may become the edge
  bool PassesEdge() const;

  static constexpr int kMiddle = 5;
  int currentIndex, lowestRow;          // where the lane begins; below which it is out of the board
  int edgeCol = kMiddle, edgeRow = -1;  // the outermost bubble beside it; -1: none
};

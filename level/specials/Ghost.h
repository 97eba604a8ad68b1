// What others know of the ghost that has to escape. What it does stands in Ghost.cpp.
#pragma once

class Square;

struct GhostClimb {
  int LastHigh = 0;  // the row that it has reached
  bool ismove = false;
  bool isWaitForGhost = false;
  bool blockGhostShock = false;  // it has shown once that it finds no way

  void PutBack(Square& cell);  // after an undo
};

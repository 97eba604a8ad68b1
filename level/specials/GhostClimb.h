// The ghost of levels where it has to escape, for those that wait for it.
#pragma once

struct GhostClimb {
  int LastHigh = 0;  // the row that it has reached
  bool ismove = false;
  bool isWaitForGhost = false;
  bool blockGhostShock = false;  // it has shown once that it finds no way
};

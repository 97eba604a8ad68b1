// Counts the balls and cubs of each day in a text file, "TimeData/2024_3_5.txt" in the player's data. Only devices that
// are marked for tests write it.
#pragma once

#include "foundation/runtime/Singletons.h"

class DataSave : public ComponentSingleton<DataSave> {
 public:
  struct Tally {
    int balls = 0, cubs = 0;
  };

  // Nothing in the game calls these.
  static void AddData(int balls, int cubs);
  static Tally ReadData();  // today's
};

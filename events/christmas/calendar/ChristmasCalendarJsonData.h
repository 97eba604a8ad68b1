// The prizes of the calendar's doors in their order, and behind them that of the last chest.
#pragma once

#include <vector>

#include "foundation/plain/ItemPackage.h"

struct ChristmasCalendarJsonData {
  int Time = 0;  // the door's number, for who reads the file
  int Reward1ID = 0, Reward1Number = 0, Reward2ID = 0, Reward2Number = 0;
  int Reward3ID = 0, Reward3Number = 0, Reward4ID = 0, Reward4Number = 0;
  FIELDS(ChristmasCalendarJsonData, Time, Reward1ID, Reward1Number, Reward2ID, Reward2Number, Reward3ID, Reward3Number,
         Reward4ID, Reward4Number)

  ItemPackage Package() const;
};

struct ChristmasCalendarJsonDataList {
  std::vector<ChristmasCalendarJsonData> christmasCalendarJsonDatas;
  FIELDS(ChristmasCalendarJsonDataList, christmasCalendarJsonDatas)
};

// A portrait that players can choose, and how they get it.
#pragma once

#include <string>

#include "engine/core/Fields.h"

struct HeadIconJsonData {
  int ID = 0;  // its TotalItemType
  std::string HeadName;
  int RareLevel = 0;     // the frame that comes with it
  int AccessMethod = 0;  // the number in the term that tells how it is obtained
  FIELDS(HeadIconJsonData, ID, HeadName, RareLevel, AccessMethod)

  int GetOrder() const { return ID - 1401; }
};

// A figure that can stand beside the launcher, and how the player gets it.
#pragma once

#include <string>

#include "engine/core/Fields.h"

struct CharacterJsonData {
  int ID = 0;                 // its TotalItemType
  std::string CharacterName;  // of its template
  int RareLevel = 0;
  int AccessMethod = 0;  // the number in the term that tells how it is obtained
  FIELDS(CharacterJsonData, ID, CharacterName, RareLevel, AccessMethod)
};

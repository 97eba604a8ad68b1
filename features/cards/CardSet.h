// Nine cards that belong together.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "economy/ItemData.h"
#include "engine/core/Enum.h"

ENUM(NormalColor, DEFAULT, BLUE, RED, YELLOW, GREEN, VIOLET, PINK)

struct CardSet {
  int id = 0;  // from 1; its pictures lie in the bundle of this number less one
  std::vector<SubItemData> completeRewards;
  NormalColor backColor = NormalColor::DEFAULT;
  std::string setName;
  std::string enterIconName;
  std::vector<int> cardIds;
  int unlockLevel = 0;

  static NormalColor GetColor(std::string_view name);  // "red", "violet", "green", "pink", "blue" in any case
};

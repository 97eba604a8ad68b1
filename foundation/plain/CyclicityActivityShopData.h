// A shop that opens for some days, built from templates of its own bundle.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/time/DateTime.h"
#include "foundation/plain/ShopItemType.h"

struct CyclicityActivityShopData {
  int id = 0;
  DateTime startDay, endDay;       // from the first midnight to the last
  std::vector<int> autoPopCounts;  // at which visits of the map it opens by itself
  int shopType = 0;                // how its panel shows the products
  std::string panelPrefabName, buttonPrefabName;
  std::vector<ShopItemType> shopItemParams;
  std::map<std::string, std::string> assistParamsDic;  // texts of the panel: an object's name, a term
  int unlockLevel = 0;
};

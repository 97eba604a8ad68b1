// What belongs to each of the four props. Level texts, items and reports each have their own order and names for them.
#pragma once

#include <array>

#include "foundation/plain/TotalItemType.h"
#include "level/plan/PropType.h"

struct PropKind {
  PropType type;
  TotalItemType item;
  int levelFlag;  // its place in LevelData::powerups
  int level;      // the one that introduces it
  const char* tip;
  const char *useName, *buyName, *coinSource, *currencyItem;  // for the analytics

  static const std::array<PropKind, 4> all;
  static const PropKind& Of(PropType type);  // throws for what is none of the four

  bool IsAllowed() const;  // in the level that is played
  void SetAllowed(bool allowed) const;
};

// Opened chests count towards stages of growing size, each with a reward. After the last, that one repeats.
#pragma once

#include "events/treasuredig/rules/DigRules.h"

struct DigStage {
  int index = 0;  // from 0
  int chests = 0, size = 1;

  // With so many chests opened in all: the stage that is being worked on, which is never complete...
  static DigStage Current(const DigRules& dig, int opened);
  // ...the one to which the last chest has counted, which may be...
  static DigStage OfLastChest(const DigRules& dig, int opened);
  // ...and what the bar announces while the next chest is about to open.
  static DigStage Coming(const DigRules& dig, int opened);

  bool IsComplete() const { return chests == size; }
  int RewardIndex() const;  // 0 to 6
  bool operator==(const DigStage&) const = default;
};

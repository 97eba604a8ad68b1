#include "events/treasuredig/rules/DigStage.h"

#include <algorithm>

namespace {
constexpr int kLast = std::tuple_size_v<decltype(DigRules::stages)> - 1;
}  // namespace

DigStage DigStage::Current(const DigRules& dig, int opened) {
  int index = 0, rest = std::max(opened, 0);
  for (; index < kLast && rest >= dig.stages[index]; ++index) rest -= dig.stages[index];
  int size = dig.stages[index];
  return {index + rest / size, rest % size, size};
}

DigStage DigStage::OfLastChest(const DigRules& dig, int opened) {
  DigStage stage = Current(dig, opened - 1);
  if (opened > 0) ++stage.chests;
  return stage;
}

// Where the size stays the same, the bar stays full until the chest has opened.
DigStage DigStage::Coming(const DigRules& dig, int opened) {
  DigStage last = OfLastChest(dig, opened);
  return last.IsComplete() && last.index >= kLast ? last : OfLastChest(dig, opened + 1);
}

int DigStage::RewardIndex() const { return std::min(index, kLast); }

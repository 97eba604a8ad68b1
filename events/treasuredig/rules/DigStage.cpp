#include "events/treasuredig/rules/DigStage.h"

#include <algorithm>
#include <array>

namespace {

constexpr std::array kSizes{1, 2, 3, 5, 8, 12, 20};
constexpr int kLast = std::ssize(kSizes) - 1;

}  // namespace

DigStage DigStage::Current(int opened) {
  int index = 0, rest = std::max(opened, 0);
  for (; index < kLast && rest >= kSizes[index]; ++index) rest -= kSizes[index];
  int size = kSizes[index];
  return {index + rest / size, rest % size, size};
}

DigStage DigStage::OfLastChest(int opened) {
  DigStage stage = Current(opened - 1);
  if (opened > 0) ++stage.chests;
  return stage;
}

// Where the size stays the same, the bar stays full until the chest has opened.
DigStage DigStage::Coming(int opened) {
  DigStage last = OfLastChest(opened);
  return last.IsComplete() && last.index >= kLast ? last : OfLastChest(opened + 1);
}

int DigStage::RewardIndex() const { return std::min(index, kLast); }

#include "events/pinata/map/PinataLevels.h"

#include <algorithm>
#include <array>

#include "events/pinata/smash/PinataModel.h"
#include "map/LevelsMap.h"

namespace {

constexpr std::array PINATA_LEVEL_ARRAY{25, 40, 55, 75};
constexpr int kStep = 25;                           // beyond those
constexpr int kReplaced = 900, kReplacement = 892;  // a level that carries something else
constexpr int kFirstHalf = 20;                      // of a chapter

}  // namespace

bool PinataLevels::IsPinataLevel(int level) {
  constexpr int kLast = PINATA_LEVEL_ARRAY.back();
  if (level <= kLast) return std::ranges::count(PINATA_LEVEL_ARRAY, level) > 0;
  return level == kReplacement || (level != kReplaced && (level - kLast) % kStep == 0);
}

std::vector<int> PinataLevels::GetTargetLevels(int minLevel, int maxLevel) {
  std::vector<int> levels;
  for (int level = std::max(minLevel, 1); level <= maxLevel; ++level) {
    if (IsPinataLevel(level)) levels.push_back(level);
  }
  return levels;
}

int PinataLevels::NextLevel() {
  for (int level : GetTargetLevels(LevelsMap::NowLevel(), LevelsMap::LEVEL_NUM())) {
    if (!PinataModel::IsFinished(level)) return level;
  }
  return 0;
}

bool PinataLevels::IsTargetLevel() { return NextLevel() == LevelsMap::NowLevel(); }

const RoadHogPinataLevelData& PinataLevels::DataOf(int level) {
  int place = 0;
  int chapter = LevelsMap::GetChapterNumByLevel(level, place);
  size_t row = 2 * (chapter - 1) + (place > kFirstHalf ? 1 : 0);
  const std::vector<RoadHogPinataLevelData>& pinatas = RoadHogPinataLevelData::All();
  return pinatas.at(std::min(row, pinatas.size() - 1));
}

/*
 * Loads the stage table and finds the stage for a number of laps.
 */
#include "events/diceboard/rules/EasterLapDatas.h"

#include <algorithm>

#include "activities/frame/EventTable.h"

namespace {

// A stage of 0 laps would keep the loop in GetEasterLevelData running forever.
bool IsPlayable(const EasterLapDatas& table) {
  return !table.EasterRewards.empty() &&
         std::ranges::all_of(table.EasterRewards, [](const EasterReward& stage) { return stage.LapNum > 0; });
}

}  // namespace

EasterLapDatas EasterLapDatas::Load() { return LoadEventTable<EasterLapDatas>("EasterLapDatas", IsPlayable); }

bool EasterLapDatas::IsEgg(int field) { return std::ranges::count(AllEggPos, field) > 0; }

EasterStage EasterLapDatas::GetEasterLevelData(int laps) const {
  size_t row = 0;
  EasterStage stage{.laps = laps, .reward = EasterRewards.at(0)};
  // With stages of 1 and 2 laps, 4 laps give stage 3 with 1 lap done, on the repeated last row.
  while (stage.laps >= stage.reward.LapNum) {
    stage.laps -= stage.reward.LapNum;
    ++stage.number;
    row = std::min(row + 1, EasterRewards.size() - 1);
    stage.reward = EasterRewards[row];
  }
  return stage;
}

#include "events/pinata/smash/RoadHogPinataLevelData.h"

#include <algorithm>

#include "activities/frame/EventTable.h"
#include "engine/core/Static.h"

namespace {

constexpr int kHits = 10;  // that a table has rewards for

struct Table {
  std::vector<RoadHogPinataLevelData> pinatas;
  FIELDS(Table, pinatas)

  bool IsPlayable() const {
    bool isFirst = true;
    return !pinatas.empty() && std::ranges::all_of(pinatas, [&](const RoadHogPinataLevelData& pinata) {
      bool hasHits = !std::exchange(isFirst, false) && pinata.hitRewards.empty();
      for (int hit = 1; hit <= kHits && !hasHits; ++hit) {
        if (std::ranges::count(pinata.hitRewards, hit, &HitReward::hitTime) == 0) return false;
      }
      return pinata.hpPoint > 0 && pinata.movingSpeed > 0;
    });
  }
};

Static<std::vector<RoadHogPinataLevelData>> pinatas;

}  // namespace

SubItemData RoadHogPinataLevelData::RewardOfHit(int strike) const {
  auto entry = std::ranges::find(hitRewards, (strike - 1) % kHits + 1, &HitReward::hitTime);
  return entry == hitRewards.end() ? SubItemData() : entry->reward;
}

const std::vector<RoadHogPinataLevelData>& RoadHogPinataLevelData::All() {
  if (!pinatas->empty()) return *pinatas;
  *pinatas = LoadEventTable<Table>("RoadHogPinatas", &Table::IsPlayable).pinatas;
  for (size_t i = 1; i < pinatas->size(); ++i) {
    RoadHogPinataLevelData &pinata = (*pinatas)[i], &before = (*pinatas)[i - 1];
    if (pinata.hitRewards.empty()) pinata.hitRewards = before.hitRewards;
    if (pinata.smashReward.empty()) pinata.smashReward = before.smashReward;
  }
  return *pinatas;
}

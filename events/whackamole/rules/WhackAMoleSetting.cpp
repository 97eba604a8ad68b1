#include "events/whackamole/rules/WhackAMoleSetting.h"

#include <algorithm>

#include "activities/frame/EventTable.h"

WhackAMoleSetting WhackAMoleSetting::Load() {
  return LoadEventTable<WhackAMoleSetting>("WhackAMoleSetting", &WhackAMoleSetting::IsPlayable);
}

bool WhackAMoleSetting::IsPlayable() const {
  constexpr int kLongest = 600, kMostCoins = 100;
  auto pays = [](int coins) { return coins >= 0 && coins <= kMostCoins; };
  return totalCountDownTime > 0 && totalCountDownTime <= kLongest && minShowInterval >= 0 &&
         std::min({normalMoleShowRate, helmetMoleShowRate, bombShowRate, clockShowRate}) >= 0 &&
         std::min({normalMoleShowTime, helmetMoleShowTime, bombShowTime, clockShowTime}) > 0 &&
         pays(normalMoleGetCoin) && pays(helmetMoleGetCoin);
}

// The prizes and odds of the older wheel.
#pragma once

#include <array>
#include <vector>

#include "foundation/plain/ItemData.h"
#include "ui/shell/hub/TurntableType.h"

namespace OlderWheelRules {

using Weights = std::array<int, kWheelSlots>;  // of ten thousand

constexpr int kChristmasChest = 5;
int ChestFor(bool isUpgrade);                  // its place in "TurntableRewards"
std::vector<SubItemData> PrizesOf(int chest);  // empty, with an error line, unless it has eight

const Weights& WeightsFor(bool isUpgrade);
int SlotAt(const Weights& weights, int place);
int RandomPrize(bool isUpgrade);  // the slot, from 0

}  // namespace OlderWheelRules

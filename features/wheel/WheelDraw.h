// Which slot a spin lands on, from 0.
#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "foundation/plain/ItemData.h"
#include "ui/shell/hub/TurntableType.h"

namespace WheelDraw {

using Prizes = std::span<const SubItemData>;

// The first spin of each of these wheels wins its main prize.
constexpr const char* kFirstNormal = "First_Spin_Normal";
constexpr const char* kFirstNormalAfterUpdate = "Update_Spin_Normal";
constexpr const char* kFirstUpgrade = "FirstUpgradeSpinOver";
constexpr const char* kFirstAdvanced = "First_Spin_Advanced_Upgrade";
bool TakeFirstSpin(std::string_view key);  // true only once

// With the console's lock, first spins, lives for who has few, and the jackpot's boost. It saves what it has used up.
int RandomPrize(TurntableType kind, Prizes prizes, std::vector<float> weights);

std::optional<int> GiveInfinityLife(Prizes prizes);
std::optional<int> IsHave1000Coin(Prizes prizes);  // the slot that the boost favours: the jackpot, or 500 coins
bool ResultIs1000Coin(const SubItemData& prize);   // or the jackpot: a better wheel is offered after it
void ChangeCoinProbability(Prizes prizes, std::vector<float>& weights);
int SlotAt(std::span<const float> weights, float place);  // with the weights laid end to end; 0 beyond the last
void PrintPosibility(std::string_view text, std::span<const float> weights);

}  // namespace WheelDraw

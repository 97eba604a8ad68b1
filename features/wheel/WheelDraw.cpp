/*
 * Settles where a spin lands in two stages: a forced slot from the console, a first spin or a
 * shortage of lives goes first, and the weights are drawn when none applies. On the normal wheel
 * the draw is bent by a boost kept in TurntableModel, which is raised by a drawn miss of slot 0
 * and put back to 0 by a hit. First-spin flags and the count of boosted wins are saved for the
 * player. RandomPrize therefore changes state, and a call made just to look would use up a first
 * spin.
 */
#include "features/wheel/WheelDraw.h"

#include <algorithm>
#include <numeric>

#include "content/remote/ConfigManager.h"
#include "engine/time/Random.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/WheelRules.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/ConsoleManager.h"

namespace {

using WheelDraw::Prizes;

constexpr int kMostBoostedWins = 20;
constexpr float kRaiseUnit = 200;  // the remote raise counts in so many parts of the whole boost
constexpr float kPerMille = 1000;

float Sum(std::span<const float> weights) { return std::accumulate(weights.begin(), weights.end(), 0.f); }

// With no match the iterator ends at prizes.size(), which fails the bound and gives nullopt. A
// match beyond the wheel's slots counts as none too.
std::optional<int> FirstSlot(Prizes prizes, bool (*fits)(const SubItemData&)) {
  int slot = static_cast<int>(std::ranges::find_if(prizes, fits) - prizes.begin());
  return slot < std::min<int>(prizes.size(), kWheelSlots) ? std::optional(slot) : std::nullopt;
}

std::optional<int> ForcedSlot(TurntableType kind, Prizes prizes) {
  using namespace WheelDraw;
  int locked = TurntableModel::Get().ConsoleTurntableLock();
  if (ConsoleManager::HasOpenConsole() && locked >= 0 && locked < kWheelSlots) return locked;
  if (kind == TurntableType::Advanced_Upgrade && TakeFirstSpin(kFirstAdvanced)) return 0;
  // This stands before the first upgrade spin, so when the lives decide, that flag stays unspent
  // and waits for a later spin.
  if (auto lives = GiveInfinityLife(prizes); lives && !WheelRules::HaveEnoughLife()) return lives;
  if (kind == TurntableType::Upgrade && TakeFirstSpin(kFirstUpgrade)) {
    GameUtils::Log("第一次转高级转盘必得最大奖励");  // "the first spin of the better wheel wins its greatest prize"
    return 0;
  }
  if (kind != TurntableType::Normal) return {};
  // Both flags are taken before either is looked at. Joining the calls with || would skip the
  // second one and leave another forced win for the next spin.
  bool isFirst = TakeFirstSpin(kFirstNormal), isFirstAfterUpdate = TakeFirstSpin(kFirstNormalAfterUpdate);
  return isFirst || isFirstAfterUpdate ? std::optional(0) : std::nullopt;
}

int Weighted(std::span<const float> weights) {
  // "chances of the prizes"
  if (ConsoleManager::HasOpenConsole()) WheelDraw::PrintPosibility("大奖概率 ----- ", weights);
  return WheelDraw::SlotAt(weights, Random::Float(0, Sum(weights)));
}

}  // namespace

// Asking is also spending: the first call for a key marks it. In a condition it has to come after
// the test of the kind, or a spin of another wheel would use the key up.
bool WheelDraw::TakeFirstSpin(std::string_view key) {
  if (Preferences::GetInt(key) != 0) return false;
  Preferences::SetInt(key, 1);
  return true;
}

// The weights come by value, so the boost bends a copy and the caller's odds stay as they were.
int WheelDraw::RandomPrize(TurntableType kind, Prizes prizes, std::vector<float> weights) {
  if (std::optional<int> slot = ForcedSlot(kind, prizes)) return *slot;
  PlayerPrefLink<int> boostedWins("TurntableTotalCoinMaxGet");
  // After 20 boosted wins the plain weights are drawn and the boost is neither used nor changed.
  // Forced wins returned above, so they don't count towards the 20.
  if (kind != TurntableType::Normal || boostedWins.GetValue() >= kMostBoostedWins) return Weighted(weights);

  ChangeCoinProbability(prizes, weights);
  int slot = Weighted(weights);
  TurntableModel& model = TurntableModel::Get();
  if (slot == 0) {
    boostedWins.SetValue(boostedWins.GetValue() + 1);
    model.SetCoinExaraProbability(0);
  } else {
    int raise = ConfigManager::Instance().GetValue_int(RemoteConfigType::Normalwheel_Jackpotprobability_Raise);
    // A remote raise of 10 adds 10 / 200 = 0.05 to the boost.
    model.SetCoinExaraProbability(model.CoinExaraProbability() + static_cast<float>(raise) / kRaiseUnit);
  }
  return slot;
}

std::optional<int> WheelDraw::GiveInfinityLife(Prizes prizes) {
  return FirstSlot(prizes, [](const SubItemData& prize) { return prize.type == TotalItemType::InfiniteLife; });
}

std::optional<int> WheelDraw::IsHave1000Coin(Prizes prizes) {
  return FirstSlot(prizes, [](const SubItemData& prize) {
    return prize.type == TotalItemType::Jackpot || prize == SubItemData(TotalItemType::Coin, 500);
  });
}

bool WheelDraw::ResultIs1000Coin(const SubItemData& prize) {
  return prize.type == TotalItemType::Jackpot || prize == SubItemData(TotalItemType::Coin, 1000);
}

void WheelDraw::ChangeCoinProbability(Prizes prizes, std::vector<float>& weights) {
  float boost = TurntableModel::Get().CoinExaraProbability();
  std::optional<int> favoured = IsHave1000Coin(prizes);
  if (boost <= 0 || !favoured) return;
  // The first weight tells the scale: above 1 means parts of a thousand. With a favoured weight of
  // 100, others of 900 together and a boost of 0.1, the favoured gets 100 + 0.1 * 1000 = 200 and
  // the others shrink to 810. The total is now 1010, which is why Weighted sums the weights
  // afresh.
  float whole = weights.at(0) > 1 ? kPerMille : 1;
  for (int slot = 0; slot < std::ssize(weights); ++slot)
    weights[slot] = slot == *favoured ? weights[slot] + boost * whole : weights[slot] * (1 - boost);
}

// For weights 2, 3, 5 and place 4, slot 0 is passed and leaves 2, then 3 > 2 gives slot 1. The
// comparison is strict, so a place of 0 passes over a leading zero weight.
int WheelDraw::SlotAt(std::span<const float> weights, float place) {
  for (int slot = 0; slot < std::ssize(weights); ++slot) {
    if (weights[slot] > place) return slot;
    place -= weights[slot];
  }
  return 0;
}

void WheelDraw::PrintPosibility(std::string_view text, std::span<const float> weights) {
  GameUtils::Log(Str("Turntable Positiblity ", text, " :"));
  for (size_t slot = 0; slot < weights.size(); ++slot)
    GameUtils::Log(Str("Sub Posibility ", slot, " : ", weights[slot] / Sum(weights)));
}

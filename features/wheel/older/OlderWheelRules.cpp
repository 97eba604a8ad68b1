/*
 * Picks the older wheel's chest of prizes and its table of odds from the player's level, lives and
 * spins today. Prizes are read from "TurntableRewards" and odds from the constants here, and the
 * two meet by position: weight n draws prize n. Reordering one without the other changes what is
 * won.
 */
#include "features/wheel/older/OlderWheelRules.h"

#include "content/remote/JsonUtil.h"
#include "economy/InitScript.h"
#include "engine/core/Log.h"
#include "engine/time/Random.h"
#include "features/wheel/WheelDraw.h"
#include "features/wheel/WheelRules.h"
#include "foundation/player/LoginJson.h"

namespace {

using OlderWheelRules::Weights;

// Each of the four tables adds up to this. With a smaller sum the places left over would fall to
// slot 0, which SlotAt gives beyond the last weight.
constexpr int kWhole = 10'000;
constexpr Weights kFirstOfTheDay{500, 1500, 1100, 1700, 1500, 1700, 1000, 1000};
constexpr Weights kUpgrade{1100, 1000, 1300, 1450, 1400, 1400, 1350, 1000};
constexpr Weights kWithLives{500, 1000, 1000, 1500, 1000, 1500, 2000, 1500};
constexpr Weights kLaterThatDay{500, 1000, 2000, 1000, 1000, 1000, 2000, 1500};

bool IsBeginner() { return InitScript::nowLevel() < WheelRules::kBetterPrizesFrom; }

}  // namespace

int OlderWheelRules::ChestFor(bool isUpgrade) {
  if (isUpgrade) return IsBeginner() ? 1 : 3;
  return IsBeginner() ? 0 : WheelRules::HaveEnoughLife() ? 4 : 2;
}

std::vector<SubItemData> OlderWheelRules::PrizesOf(int chest) {
  std::vector<SubItemData> prizes;
  auto list = JsonUtil::LoadRemoteAbleJson<ItemDataChestList>("TurntableRewards");
  if (list && chest < std::ssize(list->itemDataChests)) {
    for (const ItemData& item : list->itemDataChests[chest].GetItemDatas().value_or(std::vector<ItemData>()))
      prizes.push_back(item.Entry());
  }
  // A missing list, a chest beyond its end and a chest of the wrong size all end up here.
  if (prizes.size() != kWheelSlots) {
    LogError(Str("TurntableRewards: the chest at ", chest, " has ", prizes.size(), " prizes, not eight"));
    return {};
  }
  // This comes before the opening, because needless lives can turn into random props or boosts.
  WheelRules::ReplaceNeedlessLives(prizes);
  for (SubItemData& prize : prizes) prize.OpenRandomType(true);
  return prizes;
}

const Weights& OlderWheelRules::WeightsFor(bool isUpgrade) {
  if (isUpgrade) return kUpgrade;
  // From level 32 with enough lives the day's spins don't matter; otherwise the first spin of the
  // day has its own odds.
  if (!IsBeginner() && WheelRules::HaveEnoughLife()) return kWithLives;
  return LoginJson::Instance().SpinTime() > 0 ? kLaterThatDay : kFirstOfTheDay;
}

int OlderWheelRules::SlotAt(const Weights& weights, int place) {
  // In kFirstOfTheDay place 1999 leaves 1499 after slot 0, below 1500, so slot 1 wins; place 2000
  // leaves 1500 and goes on to slot 2.
  return WheelDraw::SlotAt(std::vector<float>(weights.begin(), weights.end()), static_cast<float>(place));
}

int OlderWheelRules::RandomPrize(bool isUpgrade) {
  // The key is shared with WheelDraw, so a first upgrade spin forced on either wheel uses it up
  // for both.
  if (isUpgrade && WheelDraw::TakeFirstSpin(WheelDraw::kFirstUpgrade)) return 0;
  return SlotAt(WeightsFor(isUpgrade), Random::Int(0, kWhole));
}

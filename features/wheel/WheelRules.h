// Which wheel a kind opens, what stands on it for this player, and what a spin costs and pays.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "foundation/plain/ItemPackage.h"
#include "foundation/player/Note.h"
#include "ui/shell/hub/TurntableType.h"

// What the main button offers. Its faces stand in this order.
enum SpinButtonState { kFreeChance, kFreeOrAdvert, kBuyChance, kCountdown, kNoAdvert, kProduct, kUsedUp, kNoButtons };

// The days in which the normal wheel wears its festive form.
struct TurntableActivitySetting {
  int startLevel = 0;
  std::string days;  // a remote window (ActivityRun.h)
  bool useActivityNormalTurntable = false;
  FIELDS(TurntableActivitySetting, startLevel, days, useActivityNormalTurntable)

  bool IfUseActivityNormalTurntable() const;
};

namespace WheelRules {

constexpr int kBetterPrizesFrom = 32;                                   // level
inline const Note<bool> isFirstFree{"EveryDayFirstFreeSpin"};           // for the button
constexpr const char* kChristmasPrize = "Christmas2020FinishAllTasks";  // 1: a free spin waits; 2: it was taken

// ----- wheels
int WheelOf(TurntableType kind, const TurntableActivitySetting& festive = {});
TurntableType SpinIndexToTurntableType(int index);  // from a row's Type

// ----- prizes
bool HaveEnoughLife();
void ReplaceNeedlessLives(std::vector<SubItemData>& prizes);
// With nothing random or useless left in them. Each call moves the props of wheel 16 on.
std::vector<SubItemData> PrizesOf(int id);
ItemPackage GetJackPotReward(TurntableType kind);
ItemPackage GetProgressReward();         // of the normal wheel's bar
void Journal(const ItemPackage& prize);  // a kill from now on doesn't lose it

// ----- spins
SpinButtonState ButtonState(TurntableType kind);
SpinButtonState AdvertState();  // of a player who has had his free spin
int CoinPriceAfter(int spins);  // on the normal wheel, after so many coin spins today
int GetSpinCoinNum(int state, TurntableType kind);
bool HasLevelForOffers();
bool IsSpinCanUpgrade();  // the day's offer of a better wheel: true only once

}  // namespace WheelRules

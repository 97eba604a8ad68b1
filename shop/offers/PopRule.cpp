#include "shop/offers/PopRule.h"

#include <algorithm>

#include "content/RemoteConfigType.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/core/Static.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/PlayMode.h"

namespace PopRule {
namespace {

constexpr const char* kLimitedCount = "ProcessAutoPopCount";

Static<bool> isCountedReturn;

PlayerPrefLinkStringArray CountersInUse() { return PlayerPrefLinkStringArray("AutoPopCounters"); }
std::string CounterOf(const std::string& key) { return key.empty() ? "TotalGameToMapCount" : key; }
void Count(const std::string& counter, int by) { Preferences::SetInt(counter, Preferences::GetInt(counter) + by); }
int Cap() { return ConfigManager::Instance().GetValue<int>(RemoteConfigType::Max_MapAble_PanelPop); }

// True at a date's first entry, which sets all counters back.
bool BeginDay() {
  PlayerPrefLink<DateTime> day("AutoPopDay");
  DateTime today = DateTimeExpend::Now().Date();
  if (day.GetValue() == today) return false;
  day.SetValue(today);
  for (const std::string& counter : CountersInUse().GetStringList()) Preferences::Delete(counter);
  CountersInUse().RemoveKey();
  return true;
}

}  // namespace

void EnterMap(bool newActivityProof) { isCountedReturn = !BeginDay() && InitScript::isGameToMap && !newActivityProof; }

bool CheckIfAutoPopQulified(const PopCounts& counts, const std::string& key) {
  if (counts.empty()) return true;
  if (PlayMode::IsInDungeon()) return false;
  std::string counter = CounterOf(key);
  int before = Preferences::GetInt(counter);
  if (!isCountedReturn && (counts.front() != 0 || before != 0)) return false;
  CountersInUse().AddString(counter);
  Count(counter, 1);
  return !isCountedReturn || std::ranges::count(counts, before + 1) > 0;
}

std::function<void()> HoldUntilShown(const PopCounts& counts, const std::string& key) {
  if (counts.empty()) return [] {};
  Count(CounterOf(key), -1);
  return [counter = CounterOf(key)] {
    Count(counter, 1);
    Preferences::Save();
  };
}

bool IsLimitedAble() { return GameInfoManager::Instance().GetGameTempData(kLimitedCount, false, 0) >= Cap(); }
void AddLimited() { GameInfoManager::Instance().AddNumGameTempData(kLimitedCount, 1); }

// ----- nothing in the game calls these

void SetLimitedLeft(int left) { GameInfoManager::Instance().AddGameTempData(kLimitedCount, Cap() - left); }

}  // namespace PopRule

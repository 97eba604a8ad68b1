#include "events/hattrick/rules/HatLadder.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/core/Str.h"
#include "engine/time/Random.h"
#include "events/hattrick/tables/HatTrickTables.h"
#include "foundation/data/PlayerPrefLink.h"

using namespace Orbis::Config;

// What lies under the hats of one level.
struct HatPrizes {
  int level = 0;
  std::vector<SubItemData> prizes;
  FIELDS(HatPrizes, level, prizes)
};

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char *kLevel = "HatTrick_NowLevel", *kState = "HatTrickMainPanelState", *kPrizes = "HatTrickRewardList";
constexpr const char *kClimbsPaid = "HatTrick_RetryCount", *kClownsMet = "HatTrick_ClownCount";
constexpr const char *kAfterClown = "HatTrickShowClown", *kSecondSeason = "HatTrickHasEnterSecondary";
constexpr const char* kSource = "HatTrick";

constexpr int kHats = 3, kLevelsOfGroup = 10;  // prizes get better every ten levels
constexpr int kSureAfterClown = 2;             // the play after the clown finds one of the first prizes

auto& Levels() { return HatTrickLevelTemplateManager::Instance(); }
auto& HatRewards() { return HatTrickRewardTemplateManager::Instance(); }

void Report(Event event, int value) {
  FirebaseRecordManager::RecordDataByEvent(event, {HatLadder::IsSecondSeason() ? "second" : "first", value});
}

Grant Pay(const std::vector<SubItemData>& items) { return Rewards::Credit(ItemPackage(items), nullptr, kSource); }

double ClownChance(int level) {
  auto remote = FromName<RemoteConfigType>(Str("HatTrick_FailChanceLevel_", level));
  return remote ? ConfigManager::Instance().GetValue<float>(*remote) : Levels().GetTargetFailPosibility(level);
}

std::vector<SubItemData> Draw(int level) {
  std::vector<SubItemData> prizes;
  int group = (level - 1) / kLevelsOfGroup + 1;
  for (int row : HatRewards().GetRandomUseList(Levels().IsTargetLevelHasClown(level) ? kHats - 1 : kHats, group)) {
    SubItemData prize = HatRewards().GetTargetIdItemData(row);
    prize.OpenRandomType();
    prizes.push_back(prize);
  }
  return prizes;
}

// Inside the save of what has led to it.
HatLadder::Climb ClimbUp() {
  HatLadder::Climb climb{.level = HatLadder::Level(), .chest = {}, .lastPrize = {}};
  climb.endsStage = Levels().IsTargetLevelHasChest(climb.level);
  if (climb.endsStage) {
    Report(Event::Magic_Hat_Stage, HatLadder::StageOf(climb.level));
    climb.chest = Pay(HatRewards().GetChestData(Levels().GetTargetBelong(climb.level)).value());
  }
  if (climb.level == Levels().GetLevelsLength()) climb.lastPrize = Pay(HatRewards().GetLastChestData());
  HatLadder::GoTo(climb.level + 1);
  return climb;
}

}  // namespace

// ----- where he stands

HatLadder::State HatLadder::Now() { return static_cast<State>(Preferences::GetInt(kState)); }
int HatLadder::Level() { return std::max(1, Preferences::GetInt(kLevel, 1)); }
int HatLadder::StageOf(int level) { return (level - 1) / kStageLevels + 1; }
bool HatLadder::IsComplete() { return Level() > Levels().GetLevelsLength(); }
int HatLadder::Hats() { return InitScript::GetItemTypeNum(TotalItemType::HatTrick_Hat); }
bool HatLadder::HidesClown() { return Levels().IsTargetLevelHasClown(Level()); }

std::vector<SubItemData> HatLadder::Prizes() {
  PlayerPrefLink<HatPrizes> saved(kPrizes);
  HatPrizes now = saved.GetValue();
  if (now.level == Level() && !now.prizes.empty()) return now.prizes;
  now = {.level = Level(), .prizes = Draw(Level())};
  saved.SetValue(now);
  Preferences::Save();
  return now.prizes;
}

int HatLadder::PriceOfClimbing() {
  auto& prices = HatTrickRetryTemplateManager::Instance();
  int row = Preferences::GetInt(kClimbsPaid, 1);
  return prices.GetTargetRetryCost(std::min(row, static_cast<int>(prices.Items().size())));
}

// ----- what he does

bool HatLadder::Pay() {
  if (Now() != kReady || IsComplete() || Hats() < 1) return false;
  Preferences::Together together;
  InitScript::ChangeItemTypeNum(TotalItemType::HatTrick_Hat, -1);
  Preferences::SetInt(kState, kPicking);
  return true;
}

std::optional<HatLadder::Reveal> HatLadder::PickHat() {
  if (Now() != kPicking) return std::nullopt;
  Preferences::Together together;
  std::vector<SubItemData> prizes = Prizes();
  bool isAfterClown = Preferences::GetInt(kAfterClown) == 1;
  if (!isAfterClown && HidesClown() && Random::Value() < ClownChance(Level())) {
    Preferences::SetInt(kState, kClown);
    Preferences::SetInt(kAfterClown, 1);
    Preferences::SetInt(kClownsMet, Preferences::GetInt(kClownsMet) + 1);
    Report(Event::Magic_Hat_Prize_Jester, Preferences::GetInt(kClownsMet));
    return Reveal();
  }
  Preferences::Delete(kAfterClown);
  if (isAfterClown) prizes.resize(kSureAfterClown);
  Reveal reveal{.prize = ::Pay({Random::Pick(prizes)}), .climb = {}};
  reveal.climb = ClimbUp();
  return reveal;
}

HatLadder::Climb HatLadder::ClimbForCoins() {
  Preferences::Together together;
  int price = PriceOfClimbing();
  Preferences::SetInt(kClimbsPaid, Preferences::GetInt(kClimbsPaid, 1) + 1);
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", price, "Source", kSource});
  Report(Event::Magic_Hat_Skip_Jester, Preferences::GetInt(kClimbsPaid));
  return ClimbUp();
}

void HatLadder::FallBack() { GoTo(std::max(1, Levels().GetLastAbleAfterChestLevel(Level()))); }

void HatLadder::GoTo(int level) {
  Preferences::Together together;
  Preferences::SetInt(kLevel, level);
  Preferences::Delete(kState);
  Preferences::Delete(kPrizes);
}

// ----- the seasons

bool HatLadder::IsSecondSeason() { return Preferences::GetInt(kSecondSeason) == 1; }

void HatLadder::BeginSecondSeason() {
  if (IsSecondSeason()) return;
  Preferences::Together together;
  if (Now() == kPicking) InitScript::ChangeItemTypeNum(TotalItemType::HatTrick_Hat, 1);  // he paid, and didn't pick
  GoTo(1);
  Preferences::Delete(kClimbsPaid);
  Preferences::SetInt(kSecondSeason, 1);
}

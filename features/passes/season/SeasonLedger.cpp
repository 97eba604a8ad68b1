#include "features/passes/season/SeasonLedger.h"

#include <algorithm>

#include "activities/frame/ActivityManager.h"
#include "content/FirebaseRecordManager.h"
#include "economy/RewardReport.h"
#include "economy/Rewards.h"
#include "engine/objects/Scenes.h"
#include "features/passes/season/SeasonLadder.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/PlayMode.h"

namespace {

using Records = FirebaseRecordManager;
using Preferences::GetInt, Preferences::SetInt;

constexpr const char* kLastSeason = "GoldenPass_LastSeason";
constexpr const char* kBought = "GoldenPassBuyed";
constexpr const char* kBoughtAhead = "GoldenPass_BoughtAhead";  // paid for before a season was begun: whose gift he has
constexpr const char* kSettling = "GoldenPass_Settling";
constexpr const char* kOldBought = "GoldenPass_OldSeasonHasBuyed";
constexpr const char* kOpenLevel = "OpenGoldenPass_Level";
constexpr const char* kPostPackages = "Golden_BuyPostPackageCount";

void ReportPurchase() {
  std::string scene = Scenes::ActiveName();
  int level = CommonModel::Instance().NowLevel(), state = SeasonLedger::oldStateLink().GetValue();
  Records::RecordDataByEvent(Records::RecordType::Golden_Pass_Purchase,
                             {"LevelNum", level, "NowState", state, "SceneName", scene});
  GameUtils::Log(Str("GoldenPassSystem : *** SceneName ", scene, "  openLevel ", GetInt(kOpenLevel), "  LevelNumBuy ",
                     level, "  state ", state, "  postBuyCount ", GetInt(kPostPackages), " "));
  Records::RecordDataByEvent(Records::RecordType::Golden_Pass_Purchase_Levels,
                             {"SceneName", scene, "LevelNumStart", GetInt(kOpenLevel), "LevelNumBuy", level, "NowState",
                              state, "LevelPackageBuy", GetInt(kPostPackages)});
}

}  // namespace

// A record that far ahead is damage, not a clock that was set back.
int SeasonLedger::LastSeason() {
  constexpr int kFarAhead = 100;
  int last = GetInt(kLastSeason, -1), now = SeasonLadder::GetSeasonId();
  return std::max(last > now + kFarAhead ? now : last, -1);
}
int SeasonLedger::PresentSeason() { return std::max(SeasonLadder::GetSeasonId(), LastSeason()); }
void SeasonLedger::SetLastSeason(int id) { SetInt(kLastSeason, id); }

// ----- the golden track

bool SeasonLedger::HasBuyGoldenPass() { return GetInt(isProcessingOldSeason() ? kOldBought : kBought) == 1; }

void SeasonLedger::OnBuyComplete() {
  if (isProcessingOldSeason() && !HasBuyGoldenPass()) {
    SetInt(kOldBought, 1);
  } else {
    SetInt(kBought, 1);
    if (PresentSeason() != LastSeason() || isProcessingOldSeason()) SetInt(kBoughtAhead, PresentSeason());
    GetTargetGoldenZeroItemDataApply();
  }
  ReportPurchase();
}

ItemPackage SeasonLedger::GoldenZeroItems() {
  ItemPackage items{{TotalItemType::MaxLife, 1}};
  if (auto season = SeasonLadder::GetTargetIdGoldenPass(PresentSeason()))
    items.AddItem(season->GetRewardByLevel(GoldenPassSeason::GOLDEN_FREE_STATE, false).GetFirstItem());
  return items;
}

void SeasonLedger::GetTargetGoldenZeroItemDataApply() {
  Rewards::Credit(GoldenZeroItems(), nullptr, "GoldenPass_Golden");
}

// ----- how much a level counts

float SeasonLedger::GetTaskMul(int taskId) {
  if (PlayMode::IsInDungeon()) return 0;
  if (!GoldenPassSeason::CheckIsTaskID(taskId)) return 1;
  bool isDouble = countsDouble.Get();
  return (isDouble ? 2.f : 1.f) * (1 + static_cast<float>(taskAccLink().GetValue()) / 100);
}

std::optional<int> SeasonLedger::KeptFraction(int taskId) {
  if (taskId / GoldenPassSeason::kTaskIdsPerSeason != LastSeason()) return std::nullopt;
  return std::clamp(ticketFractionLink().GetValue(), 0, 99);
}

void SeasonLedger::KeepFraction(int taskId, int tickets, int fraction) {
  if (!KeptFraction(taskId)) return;
  ticketFractionLink().SetValue(fraction);
  if (GoldenPassSeason::CheckIsTaskID(taskId)) ActivityManager::AddItemSnyDic("GoldenPass", tickets);
}

// ----- the bonus bank

void SeasonLedger::GetBonusBankFill(int num) {
  bonusBankCountLink().SetValue(std::min(bonusBankCountLink().GetValue() + num, BONUSBANK_MAX));
}

int SeasonLedger::TakeReplay(const GoldenPassSeason& season) {
  int old = unlockPlayLink().GetValue(1), now = season.GetState();
  if (now <= old || IsBonusBankFull()) return now;
  Preferences::Together together;
  unlockPlayLink().SetValue(now);
  int rounds = now - std::max(old, GoldenPassSeason::GOLDEN_SHOW_STATE);
  if (rounds > 0) GetBonusBankFill(season.GetLastBonusBankFill() * std::min(rounds, BONUSBANK_MAX));
  return old;
}

// ----- the turn of the seasons

void SeasonLedger::BeginSeason() {
  Preferences::Together together;
  SeasonLadder::ForgetRewardIndex();
  std::optional<GoldenPassSeason> season =
      SeasonLadder::GetTargetIdGoldenPass(std::max(PresentSeason(), LastSeason() + 1));
  SetLastSeason(season ? season->id : -1);
  if (!season) return;
  SetInt(kOpenLevel, CommonModel::Instance().NowLevel());
  SetInt(kPostPackages, 0);
  entranceOnceLink().SetValue(0);
  LocalSeasonDataReset();
  season->Init();
  if (!Preferences::Has(kBoughtAhead)) return;
  SetInt(kBought, 1);
  if (GetInt(kBoughtAhead) != season->id) GetTargetGoldenZeroItemDataApply();
  Preferences::Delete(kBoughtAhead);
}

void SeasonLedger::LocalSeasonDataReset() {
  SetInt(kBought, 0);
  oldStateLink().SetValue(1);
  oldProgressLink().SetValue(0);
  unlockPlayLink().SetValue(1);
  bonusBankCountLink().SetValue(0);
}

bool SeasonLedger::isProcessingOldSeason() { return GetInt(kSettling) == 1; }

void SeasonLedger::BeginSettling(const GoldenPassSeason& oldSeason) {
  if (isProcessingOldSeason()) return;
  Preferences::Together together;
  SetInt(kOldBought, HasBuyGoldenPass());
  SetInt(kSettling, 1);
  TakeReplay(oldSeason);
  unlockPlayLink().SetValue(oldSeason.GetState());  // also of a full bank, which is about to be emptied
}

int SeasonLedger::PayBonusBank() {
  ItemPackage coins(bonusBankCountLink().GetValue());
  auto empty = [] { bonusBankCountLink().SetValue(0); };
  Rewards::Credit(coins, empty, "GoldenPassBonusBank");
  return coins.coinNum();
}

Grant SeasonLedger::SetProcessOldComplete(const GoldenPassSeason& oldSeason) {
  ItemPackage rewards = oldSeason.GetAllUnReachRewards();
  rewards.RemoveItem(TotalItemType::GoldenPassTaskAcc, -1);
  // One grant pays both sides, which the analytics know apart.
  ReportReward(oldSeason.Unclaimed(true), oldSeason.SourceOf(true));
  if (oldSeason.IsBought()) ReportReward(oldSeason.Unclaimed(false), oldSeason.SourceOf(false));

  Preferences::Together together;
  // Credited first: the new season must not feature a portrait that comes with these.
  Grant grant = Rewards::Credit(rewards);
  Preferences::Delete(kSettling);
  BeginSeason();
  return grant;
}

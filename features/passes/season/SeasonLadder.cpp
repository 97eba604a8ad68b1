#include "features/passes/season/SeasonLadder.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/JsonUtil.h"
#include "engine/store/Preferences.h"
#include "features/passes/season/ZeroLine.h"
#include "foundation/data/DateTimeExpend.h"

namespace {

constexpr const char* kRewardIndex = "GoldenPass_LoadRewardIndex";

std::vector<SubItemData> Entries(std::initializer_list<ItemData> entries) {
  std::vector<SubItemData> items;
  for (const ItemData& entry : entries) {
    if (entry.num != 0) items.push_back(entry.Entry());
  }
  return items;
}

int RewardIndex() {
  if (Preferences::GetInt(kRewardIndex, -1) == -1)
    Preferences::SetInt(kRewardIndex, AssetBundleManager::Instance().CheckAssetPackAvailable("cardsystem") ? 0 : 1);
  return Preferences::GetInt(kRewardIndex);
}

}  // namespace

GoldenPassSerial GoldenPassSeasonRewardJsonData::ToSerial() const {
  return {static_cast<TaskTarget>(LevelTarget),
          TargetNumber,
          Entries({{FreeReward1Id, FreeReward1Number},
                   {FreeReward2Id, FreeReward2Number},
                   {FreeReward3Id, FreeReward3Number},
                   {FreeReward4Id, FreeReward4Number},
                   {FreeReward5Id, FreeReward5Number}}),
          RewardsChestID,
          Entries({{GoldenPassReward1ID, GoldenPassReward1Number},
                   {GoldenPassReward2ID, GoldenPassReward2Number},
                   {GoldenPassReward3ID, GoldenPassReward3Number},
                   {GoldenPassReward4ID, GoldenPassReward4Number},
                   {GoldenPassReward5ID, GoldenPassReward5Number}}),
          RewardChestID};
}

int SeasonLadder::GetSeasonId() { return (DateTimeExpend::Now() - LoopSeasonStartTime()).Days() / kSeasonDays; }
void SeasonLadder::ForgetRewardIndex() { Preferences::SetInt(kRewardIndex, -1); }

std::optional<GoldenPassSeason> SeasonLadder::LoadJsonData() {
  std::string name = Str("GoldenPassSeasonRewardJson_", RewardIndex());
  GoldenPassSeason season;
  if (auto file = JsonUtil::LoadRemoteAbleJson<GoldenPassSeasonRewardJsonDataList>(name)) {
    for (const auto& row : file->goldenPassSeasonRewardJsonDatas) season.serials.push_back(row.ToSerial());
  }
  if (season.IsHasInfinity()) return season;
  LogError(Str("InitGoldenPassSystem: ", name, " has ", season.TierCount(), " tiers of 32; there is no season"));
  return std::nullopt;
}

std::optional<GoldenPassSeason> SeasonLadder::GetTargetIdGoldenPass(int id) {
  std::optional<GoldenPassSeason> season = LoadJsonData();
  if (!season) return season;
  season->id = id;
  DateTime start = LoopSeasonStartTime().AddDays(kSeasonDays * id);
  season->startTime = SimpleDateTime(start);
  season->endTime = SimpleDateTime(start.AddDays(kSeasonDays - 1));
  for (bool isNormal : {true, false}) ZeroLine::ProcessZeroline(*season, isNormal);
  return season;
}

// ----- nothing in the game calls these

bool SeasonLadder::isNowUsingNew() { return DateTimeExpend::Now() > LoopSeasonStartTime(); }

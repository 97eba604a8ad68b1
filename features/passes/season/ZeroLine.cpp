#include "features/passes/season/ZeroLine.h"

#include <algorithm>

#include "features/passes/season/GoldenPassSeason.h"
#include "features/passes/tables/PassTables.h"
#include "foundation/data/PlayerPrefLink.h"
#include "profile/Wardrobe.h"

namespace {

using Rows = std::vector<GoldenPassZero_JsonData>;

constexpr int kNotChosen = -1, kNothingLeft = 0;
constexpr size_t kRecordGrowth = 10;

// For each season, the season whose row it shows.
PlayerPrefLink<std::vector<int>> RecordLink(bool isNormal) {
  return PlayerPrefLink<std::vector<int>>(isNormal ? "GoldenPass_recordChase_Normal" : "GoldenPass_recordChase_Golden");
}

std::vector<int> RecordUpTo(size_t target, bool isNormal) {
  std::vector<int> record = RecordLink(isNormal).GetValue(std::vector(kRecordGrowth, kNotChosen));
  if (target >= record.size()) record.resize(target + kRecordGrowth, kNotChosen);
  return record;
}

int GetTargetRecordChaseId(int target, bool isNormal) { return RecordUpTo(target, isNormal)[target]; }

void SetTargetRecordChaseId(int target, int value, bool isNormal) {
  std::vector<int> record = RecordUpTo(target, isNormal);
  record[target] = value;
  RecordLink(isNormal).SetValue(record);
}

bool HasGetTargetReward(TotalItemType type) {
  return !(Wardrobe::IsHeadIconType(type) || Wardrobe::IsCharacterType(type)) || Wardrobe::Owns(type);
}

int Choose(Rows rows, int seasonId, bool isNormal) {
  if (std::ranges::count(rows, seasonId, &GoldenPassZero_JsonData::SeasonId) > 0) return seasonId;
  std::erase_if(rows, [](const auto& row) { return HasGetTargetReward(static_cast<TotalItemType>(row.RewardId)); });
  if (rows.empty()) return kNothingLeft;
  PlayerPrefLink<int> turns(isNormal ? "GoldenPassZerolineCountTrue" : "GoldenPassZerolineCountFalse");
  int turn = turns.GetValue();
  turns.SetValue(turn + 1);
  return rows[static_cast<size_t>(turn) % rows.size()].SeasonId;
}

void ChangeZeroLine(GoldenPassSeason& season, const GoldenPassZero_JsonData& row, bool isNormal) {
  GoldenPassSerial& tier = season.serials.front();
  std::vector<SubItemData>& reward = isNormal ? tier.normalReward : tier.goldenReward;
  if (reward.empty()) reward.emplace_back();
  reward.front() = {static_cast<TotalItemType>(row.RewardId), row.RewardNumber};
}

}  // namespace

void ZeroLine::ProcessZeroline(GoldenPassSeason& season, bool isNormal) {
  if (season.id < 0) return;
  Rows rows = Orbis::Config::GoldenPassSeasonRewardTemplateManager::Instance().GetZeroLines(isNormal);
  std::erase_if(rows, [&](const auto& row) { return row.SeasonId > season.id; });
  int chosen = GetTargetRecordChaseId(season.id, isNormal);
  if (chosen == kNotChosen) {
    chosen = Choose(rows, season.id, isNormal);
    SetTargetRecordChaseId(season.id, chosen, isNormal);
  }
  auto row = std::ranges::find(rows, chosen, &GoldenPassZero_JsonData::SeasonId);
  if (row != rows.end()) ChangeZeroLine(season, *row, isNormal);
}

#include "features/ranks/peak/PeakRankPanel.h"

#include "features/ranks/peak/PeakRankActivity.h"
#include "features/ranks/peak/PeakRankModel.h"
#include "foundation/data/GameUtils.h"

namespace {
PeakRankModel& Model() { return PeakRankModel::Instance(); }
}  // namespace

std::vector<RankEntry> PeakRankPanel::LoadGroup() {
  PeakRankModel::Group group = Model().GetPlayerRankDatasList();
  Model().OrderPlayerRankDatas(group);
  return EntriesOf(group);
}

void PeakRankPanel::RenewRobots() { Model().RenewRobots(); }
RankEntry PeakRankPanel::OwnEntry() { return Model().PlayerRankData().Entry(); }
ItemPackage PeakRankPanel::RewardOf(int rank) { return PeakRankActivity::GetRewards(rank); }
PlayerPrefLink<DateTime>& PeakRankPanel::SyncGroupDateTime() { return Model().SyncGroupDateTime; }
bool& PeakRankPanel::IsPlayAnim() { return Model().IsPlayAnim; }
// "the peak race ended oddly; rank"
void PeakRankPanel::LogUnreadEnd(int rank) { GameUtils::Log(Str("巅峰赛非正常结束，排行rank：", rank)); }

std::optional<DateTime> PeakRankPanel::TermEnd() {
  auto term = PeakRankActivity::RecordLastTerm();
  return term ? std::optional(term->EndTime) : std::nullopt;
}

void PeakRankPanel::Play() {
  if (auto* activity = PeakRankActivity::instance()) activity->OpenNextCanGetRewardLevel();
}

void PeakRankPanel::Fetch() {
  auto read = [] { Model().SyncServerCurGroupAllPlayerDatas(); };
  Model().PlayerSerialNumber() > 0 ? read() : Model().SendOwnEntry(OwnEntry().score, read);
}

void PeakRankPanel::Claim(int rank, bool isHaveReward) {
  if (auto* activity = PeakRankActivity::instance())
    activity->Claim(rank, isHaveReward ? RewardOf(rank) : PeakRankActivity::GetParticipationReward(), isHaveReward);
}

#include "features/passes/christmas/GoldenPass_ChristmasModel.h"

#include <algorithm>

#include "activities/frame/ActivityRun.h"
#include "features/passes/tables/PassTables.h"
#include "foundation/data/DateTimeExpend.h"
#include "level/plan/PlayMode.h"

namespace {

constexpr const char* kBoughtAhead = "GoldenPass_Christmas_BoughtAhead";

}  // namespace

void GoldenPass_ChristmasModel::InitDate() {
  task = Orbis::Config::ChristmasPassDataTemplateManager::Instance().GetTaskList();
}

void GoldenPass_ChristmasModel::SaveNowProgress() {
  oldStateLink.SetValue(GetState());
  oldProgressLink.SetValue(GetProgress());
}

// ----- the track

GoldenPassSerial GoldenPass_ChristmasModel::TierAt(int index) const {
  const ChristmasPassTask& row = GetTaskByLevel(index);
  return {row.TaskType, row.TargetAmount, row.NormalReward, row.NormalChestId, row.GoldenReward, row.GoldenChestId};
}

std::string GoldenPass_ChristmasModel::GetHasReachListString(bool isNormal) const {
  return ToName(isNormal ? GOLDENPASS_CHRISTMAS_HASREACH_NORMAL : GOLDENPASS_CHRISTMAS_HASREACH_GOLDEN);
}

bool GoldenPass_ChristmasModel::HasRewardClaim() const {
  auto isTaken = [this](bool isNormal) {
    return std::ranges::count(GetHasReachList(isNormal), GoldenPassTaskState::HAS_REACH) >= TierCount();
  };
  return !(IsBought() && isTaken(true) && isTaken(false));
}

float GoldenPass_ChristmasModel::GetTaskMul(int) { return PlayMode::IsInDungeon() ? 0 : 1; }

// ----- the golden track, and the editions

void GoldenPass_ChristmasModel::OnBuyComplete() {
  std::optional<ActivityRun> run = ActivityRun::Load(kActivityName);
  bool runs = run && run->state == ActivityRun::kRunning && !run->Window().IsOver(DateTimeExpend::Now());
  if (!IsBought() && (runs || GetState() > 0)) return SetBuyChristmasGoldenPass(true);
  Preferences::SetInt(kBoughtAhead, 1);
}

void GoldenPass_ChristmasModel::TakeUpEarlierOrder() {
  if (!Preferences::Has(kBoughtAhead) || IsBought()) return;
  Preferences::Together together;
  Preferences::Delete(kBoughtAhead);
  SetBuyChristmasGoldenPass(true);
}

#include "features/passes/season/GoldenPassSystem.h"

#include <algorithm>

#include "activities/tasks/TaskSystem.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "features/passes/season/SeasonSettlement.h"
#include "features/passes/track/TierTask.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/GameStrings.h"
#include "level/road/start/MenuPlayHooks.h"
#include "map/LevelsMap.h"

namespace {

const Note<bool> isActive{"GoldenPassSystemActive"};
constexpr int kNearlyFullBank = 4900;
constexpr int kWorthBeginning = 7;  // days that a player's first season has to last

int DaysLeft() {  // of the present season, with today
  constexpr int kDays = SeasonLadder::kSeasonDays;
  return kDays - (DateTimeExpend::Now() - SeasonLadder::LoopSeasonStartTime()).Days() % kDays;
}

}  // namespace

int GoldenPassSystem::UnlockLevel() {
  return ConfigManager::Instance().GetValue<int>(GameStrings::REMOTE_CONFIG_GOLDENPASS_UNLOCK_LEVEL) + 1;
}

bool GoldenPassSystem::IsOnSale() { return isActive.Get() && !HasBuyGoldenPass(); }

GoldenPassSystem* GoldenPassSystem::Running() { return instance() && instance()->nowSeason ? instance() : nullptr; }

bool GoldenPassSystem::CheckExtraEndCondition() {
  return LevelsMap::NowLevel() < UnlockLevel() || (LastSeason() == -1 && DaysLeft() < kWorthBeginning);
}

void GoldenPassSystem::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  int last = LastSeason();
  if (last == PresentSeason() && !isProcessingOldSeason()) return StartSeason();

  if (std::optional<GoldenPassSeason> old = last == -1 ? std::nullopt : GetTargetIdGoldenPass(last)) {
    // What its last levels have brought still counts.
    TierTask::CatchUp(*old);
    TaskSystem::Instance()->RemoveTask(old->GetTaskID());
    if (old->GetState() > 1) {
      InitEndMapButton(*old);
      return object->Add<SeasonSettlement>().Arm(*old, [this] { StartSeason(); });
    }
  }
  BeginSeason();
  if (LastSeason() != -1) StartSeason();
}

void GoldenPassSystem::StartSeason() {
  nowSeason = GetTargetIdGoldenPass(LastSeason());
  if (!nowSeason) return SetLastSeason(-1);
  if (nowSeason->GetState() < GoldenPassSeason::GOLDEN_SHOW_STATE) bonusBankCountLink().SetValue(0);
  nowSeason->CheckFixSeasonLastReward();
  BridgeSeasonTask();
  if (TierTask::CatchUp(*nowSeason)) {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Gold_Task_Number,
                                             {"GoldenState", nowSeason->GetState(), "HasBuy", int{HasBuyGoldenPass()}});
  }
  oldProgress = oldProgressLink().GetValue();
  InitMapButton(oldStateLink().GetValue());
  SaveNowProgress();
  ShowDoublePanel();

  MenuPlayHooks::startGameCheck->Add(this, [this] {
    if (DoubleWindow()) countsDouble.Set(true);
  });
  isActive.Set(true);
  PublishGoldenZeroItem();
}

void GoldenPassSystem::BridgeSeasonTask() {
  if (TierTask::Accept(*nowSeason)) TaskSystem::Instance()->RegisterTaskCompleteMethod(nowSeason->GetTaskID(), this);
}

void GoldenPassSystem::TaskComplete(const TaskArgs& args) {
  if (!nowSeason || args.taskID != nowSeason->GetTaskID()) return;
  TierTask::Complete(*nowSeason);
  BridgeSeasonTask();
}

void GoldenPassSystem::SaveNowProgress() {
  oldStateLink().SetValue(nowSeason->GetState());
  oldProgressLink().SetValue(nowSeason->GetProgress());
}

const AutoPopTime* GoldenPassSystem::DoubleWindow() const {
  return nowSeason ? AutoPopTime::Present(doublePopTimes, nowSeason->startTime.GetRealDateTime()) : nullptr;
}

DateTime GoldenPassSystem::ActivityEndTime() {
  return nowSeason ? nowSeason->endTime.GetRealDateTime().AddDays(1) : DateTime();
}

// ----- the console

void GoldenPassSystem::ActivityReset() {
  if (!nowSeason) return;
  taskAccLink().SetValue(0);
  Preferences::SetInt("HeadIconTutorial", 0);
  nowSeason->Init();
  LocalSeasonDataReset();
  SaveNowProgress();
  BridgeSeasonTask();
}

void GoldenPassSystem::SetStateClearLevel(int levelNum) {
  nowSeason->SetStateToTargetLevel(levelNum);
  unlockPlayLink().SetValue(nowSeason->GetState());
  bonusBankCountLink().SetValue(kNearlyFullBank);
  BridgeSeasonTask();
  TaskSystem::Instance()->FillAppointTask(nowSeason->GetTaskID(), nowSeason->GetProgress());
  SaveNowProgress();
}

void GoldenPassSystem::AddProgress(int amount) {
  TierTask::AddProgress(*nowSeason, amount);
  BridgeSeasonTask();
}

#include "features/passes/track/TierTask.h"

#include <algorithm>

#include "activities/tasks/TaskSystem.h"
#include "engine/store/Preferences.h"
#include "features/passes/track/PassTrack.h"

namespace {

TaskSystem& Tasks() { return *TaskSystem::Instance(); }

void UpGoldenLevel(PassTrack& track, int rest, bool crossesKinds) {
  Preferences::Together together;
  Tasks().RemoveTask(track.GetTaskID());
  TaskTarget kind = track.NowTier().target;
  while (true) {
    track.StateForward();
    GoldenPassSerial next = track.NowTier();
    if (!crossesKinds && next.target != kind) rest = 0;
    int needed = std::max(next.targetNum, 1);
    if (rest < needed) break;
    rest -= needed;
  }
  track.SaveProgress(rest);
  if (TierTask::Accept(track) && rest > 0)
    Tasks().FillAppointTask(TaskArgs{track.GetTaskID(), track.NowTier().target, rest});
}

}  // namespace

bool TierTask::Accept(const PassTrack& track) {
  if (!track.TakesProgress()) return false;
  GoldenPassSerial tier = track.NowTier();
  Tasks().AcceptTask(track.GetTaskID(), {{tier.target, tier.targetNum}});
  return true;
}

void TierTask::Complete(PassTrack& track) {
  UpGoldenLevel(track, Tasks().GetTaskProgress(track.GetTaskID(), -1) - track.NowTier().targetNum, true);
}

bool TierTask::CatchUp(PassTrack& track) {
  if (!Accept(track)) return false;
  int state = track.GetState();
  // An owner that has registered for the task completes it inside the check.
  bool isFinished = Tasks().CheckTaskFinish(track.GetTaskID());
  if (isFinished && track.GetState() == state) Complete(track);
  if (!isFinished) track.SaveProgress(Tasks().GetTaskProgress(track.GetTaskID(), -1));
  return isFinished;
}

TierTask::Progress TierTask::GetNowSeasonTaskProgress(const PassTrack& track) {
  int amount = track.TakesProgress() ? Tasks().GetTaskProgress(track.GetTaskID(), -1) : -1;
  if (amount >= 0) return {amount, track.NowTier().targetNum};
  int last = track.Tier(track.TierCount() - 1).targetNum;
  return {last, last};
}

void TierTask::AddProgress(PassTrack& track, int points) {
  if (!Accept(track)) return;
  GoldenPassSerial tier = track.NowTier();
  int sum = track.GetProgress() + points;
  if (sum >= tier.targetNum) return UpGoldenLevel(track, sum - tier.targetNum, false);
  track.SaveProgress(sum);
  Tasks().FillAppointTask(TaskArgs{track.GetTaskID(), tier.target, points});
}

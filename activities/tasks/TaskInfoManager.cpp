#include "activities/tasks/TaskInfoManager.h"

#include <algorithm>

#include "activities/tasks/RecordManager.h"
#include "activities/tasks/TaskSystem.h"
#include "content/remote/ConfigManager.h"
#include "level/plan/DifficultyWorth.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "level/turn/mainscript.h"

namespace {

int TemporaryRate(LevelDifficult difficulty) {
  if (difficulty == LevelDifficult::HARD) return TaskInfoManager::hardLevelRate.Get();
  return difficulty == LevelDifficult::HEROIC ? TaskInfoManager::heroicLevelRate.Get() : 1;
}

}  // namespace

int TaskInfoManager::RateOf(TaskTarget target, const PlayMode::Level& level) {
  if (target == TaskTarget::PassLevel) return DifficultyWorth(level);
  return TemporaryRate(LevelData::GetDiffcultyOnLevel_NoDeal(level.number));
}

// ----- which levels count

bool TaskInfoManager::CanGetTaskProgress() { return PlayMode::Played().counts.tasks; }

bool TaskInfoManager::CountsFor(const PlayMode::Level& level, const std::string& event) {
  bool isOnIsland = level.kind == PlayMode::Kind::Island;  // there records count, and no staged tasks
  return level.counts.tasks ? !isOnIsland : alsoCountsFor(level) == event;
}

// ----- counting

void TaskInfoManager::AddTaskTargetNum(TaskTarget target, int amount) {
  auto found = std::ranges::find(taskTargetNumDic, target, &Counter::target);
  if (found == taskTargetNumDic.end()) return taskTargetNumDic.push_back({target, amount});
  found->count += amount;
}

int TaskInfoManager::GetTaskTargetCurrentNum(TaskTarget target) const {
  auto found = std::ranges::find(taskTargetNumDic, target, &Counter::target);
  return found == taskTargetNumDic.end() ? 0 : found->count;
}

int TaskInfoManager::GetWillReachNum(TaskTarget target) const {
  if (target == TaskTarget::PassLevel || target == TaskTarget::ChristmasPass_PassLevel) return 1;
  return target == TaskTarget::GetLevelStar ? mainscript::Instance()->stars : GetTaskTargetCurrentNum(target);
}

int TaskInfoManager::WouldCount(int taskId, TaskTarget target) const {
  return TaskSystem::Instance()->WouldCount(taskId, GetWillReachNum(target) * RateOf(target, PlayMode::Played()));
}

std::optional<TaskArgs> TaskInfoManager::GetNowLevelCanFillTargets() const {
  auto task = CanGetTaskProgress() ? TaskSystem::Instance()->GetLastCanGetTaskInfo() : std::nullopt;
  if (!task) return std::nullopt;
  task->amount = GetWillReachNum(task->taskTarget);
  return task->amount > 0 ? task : std::nullopt;
}

// ----- handing on

void TaskInfoManager::DispatchCheckTaskMessage() {
  std::string event = CanGetTaskProgress() ? "" : alsoCountsFor(PlayMode::Played()).value_or("");
  if (event.empty() && !CanGetTaskProgress()) return;
  Preferences::Together together;
  for (auto [target, count] : std::exchange(taskTargetNumDic, {})) {
    if (count <= 0) continue;
    int amount = count * RateOf(target, PlayMode::Played());
    if (event.empty()) RecordManager::Instance().GetDataFromTaskInfoManager(target, amount);
    TaskSystem::Instance()->CheckTaskProcess({0, target, amount}, event);
  }
}

void TaskInfoManager::DispatchCheckTaskMessage(const std::vector<TaskTarget>& targets) {
  LogInfo("dispatch check part task message!!!");
  if (!taskCheckEvent) return;
  for (auto [target, count] : std::vector(taskTargetNumDic)) {
    if (count > 0 && std::ranges::count(targets, target) > 0)
      taskCheckEvent->value.Invoke({0, target, count * TemporaryRate(LevelData::GetDifficult())});
  }
}

// ----- nothing in the game calls these

bool TaskInfoManager::IsNowLevelCanGetTask() { return CanGetTaskProgress(); }

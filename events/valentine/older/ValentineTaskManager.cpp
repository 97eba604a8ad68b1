#include "events/valentine/older/ValentineTaskManager.h"

#include <algorithm>

#include "activities/tasks/TaskSystem.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

constexpr int kNoneLeft = -1;

PlayerPrefLink<int> CurrentType() { return PlayerPrefLink<int>("Valentine_CurrentTaskType", 1); }
PlayerPrefLink<int> CurrentID() { return PlayerPrefLink<int>("Valentine_CurrentTaskID"); }

}  // namespace

void ValentineTaskManager::OnActivityStateChange(ValentineActivityState state) {
  if (state != ValentineActivityState::NormalOpen) return;
  AcceptTask();
  TaskSystem::Instance()->CheckTaskFinish();
}

void ValentineTaskManager::AcceptTask() {
  if (GetCurrentTaskType() == ValentineTaskType::Finish) {
    LogInfo("all mission complete....");
    return CurrentID().SetValue(kNoneLeft);
  }
  int id = CurrentID().GetValue();
  id != 0 ? TaskSystem::Instance()->AcceptTask(id) : UpdateTask();
}

void ValentineTaskManager::UpdateTask() {
  using enum ValentineTaskType;
  ValentineTaskType type = GetCurrentTaskType();
  if (type < Chocolate1 || type > Chocolate9)
    return LogError(Str("CurrentTaskType is not exist:", static_cast<int>(type)));
  CurrentID().SetValue(ScreeningTask(type));
  TaskSystem::Instance()->AcceptTask(CurrentID().GetValue());
}

int ValentineTaskManager::ScreeningTask(ValentineTaskType type) const {
  auto entry = std::ranges::find(tasksList, type, &ValentineTask::type);
  if (entry == tasksList.end()) {
    LogError("no task match type");
    return 0;
  }
  if (entry->taskID.empty()) {
    LogError("task is empty");
    return 0;
  }
  if (entry->taskID.front() != 0) return entry->taskID.front();
  LogError("screening no match task!!!");
  return 1;
}

ValentineTaskType ValentineTaskManager::GetCurrentTaskType() {
  return static_cast<ValentineTaskType>(CurrentType().GetValue());
}

std::optional<TaskData> ValentineTaskManager::GetCurrentTaskInfo() {
  int id = CurrentID().GetValue();
  return id == kNoneLeft ? std::nullopt : TaskSystem::Instance()->GetTaskByID(id);
}

std::optional<SavedTaskInfo> ValentineTaskManager::GetCurrentTaskArgs() {
  std::optional<TaskData> task = GetCurrentTaskInfo();
  return task ? std::optional(TaskSystem::GetSavedTaskArgs(*task)) : std::nullopt;
}

#include "activities/tasks/TaskData.h"

#include <algorithm>

#include "engine/core/Str.h"

std::string TaskInfo::SaveKey(int taskID) { return Str("TaskInfo_", taskID); }

TotalItemType TaskData::GetTaskIcon(TaskTarget target) {
  switch (target) {
    case TaskTarget::DestroyBall:
      return TotalItemType::PopBubbles;
    case TaskTarget::FallBall:
    case TaskTarget::LeftBall:
      return TotalItemType::DropBubbles;
    case TaskTarget::PassLevel:
    case TaskTarget::PassLevelFirstTry:
      return TotalItemType::PassLevels;
    case TaskTarget::GenerateEnergyBall:
      return TotalItemType::CreateBluePower;
    case TaskTarget::GetLevelStar:
      return TotalItemType::CollectStars;
    default:
      return {};
  }
}

std::string TaskData::GetDescriptionTerm(TaskTarget target) {
  if (target == TaskTarget::PassLevelFirstTry) return "Win on the first try";
  return target <= TaskTarget::LeftBall ? Str("Task_Progress_", static_cast<int>(target)) : "";
}

int TaskData::GetTotalConditionLength() const {
  if (taskType != TaskInfoType::StagePhase) return taskConditions.back().targetAmount;
  int sum = 0;
  for (const TaskConditions& condition : taskConditions) sum += condition.targetAmount;
  return sum;
}

TaskArgs& SavedTaskInfo::GetTaskArgs(int conditionId) {
  auto found = std::ranges::find(infos, conditionId, &TaskArgs::taskID);
  return found == infos.end() ? infos.back() : *found;
}

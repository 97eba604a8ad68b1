#include "activities/TaskInfoManager.h"

#include "activities/RecordManager.h"
#include "board/LevelData.h"
#include "foundation/player/GameInfoManager.h"

bool TaskInfoManager::CanGetTaskProgress() {
  return GameInfoManager::Instance().GetGameTempData("IsMapNewestLevel", false, false);
}

int TaskInfoManager::RateOf(TaskTarget target) {
  bool isPass = target == TaskTarget::PassLevel;
  auto rate = [](const char* name) { return GameInfoManager::Instance().GetGameTempData(name, false, 1); };
  switch (LevelData::GetDifficult()) {
    case LevelDifficult::HARD:
      return isPass ? 3 : rate("HardLevelTaskTargetGetRate");
    case LevelDifficult::HEROIC:
      return isPass ? 5 : rate("HeroicLevelTaskTargetGetRate");
    default:
      return 1;
  }
}

void TaskInfoManager::DispatchCheckTaskMessage() {
  for (auto [target, count] : std::exchange(taskTargetNumDic, {})) {
    if (count > 0) RecordManager::Instance().GetDataFromTaskInfoManager(target, count * RateOf(target), false);
  }
}

void TaskInfoManager::DispatchPreFailCheckTaskMessage() {
  for (auto [target, count] : taskTargetNumDic) {
    if (count > 0) RecordManager::Instance().GetDataFromTaskInfoManager(target, count, true);
  }
}

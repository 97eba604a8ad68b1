#include "activities/tasks/ChainButton.h"
#include "activities/tasks/DataModel_Task.h"
#include "activities/tasks/RecordManager.h"
#include "activities/tasks/RegisterTasks.h"
#include "activities/tasks/TaskChainBar.h"
#include "activities/tasks/TaskInfoManager.h"
#include "activities/tasks/TaskItemSlot.h"
#include "activities/tasks/TaskOnceSystem.h"
#include "activities/tasks/TaskSystem.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/LoginJson.h"
#include "level/road/results/LostItems.h"

namespace {

// What the level would bring to the events that count.
ItemPackage LostOfEvents() {
  ItemPackage lost;
  TaskInfoManager* level = TaskInfoManager::Instance();
  if (!level) return lost;
  for (const TaskData& task : TaskSystem::Instance()->TasksOfEvents()) {
    if (!TaskInfoManager::CountsFor(PlayMode::Played(), TaskSystem::Instance()->taskRecordDic[task.taskID])) continue;
    TaskTarget target = task.taskConditions.front().taskTarget;
    bool hasIcon = task.taskIcon != TotalItemType::None;
    lost.AddItem(hasIcon ? task.taskIcon : ItemPackage::TypeTrans(target), level->WouldCount(task.taskID, target));
  }
  return lost;
}

}  // namespace

void RegisterTasks(TypeRegistry& types) {
  types.Add<TaskInfoManager>();
  types.Add<TaskSystem>();
  types.Add<TaskItemSlot>();
  types.Add<TaskChainBar>();
  types.Add<ChainButton>();
  Assets::AddRecord<TaskInfo>();
  Assets::AddRecord<TaskSpriteModel>();
  Assets::AddRecord<DataModel_Task>();

  LoginJson::beforeCheck.Answer([] { RecordManager::Instance(); });
  LostItems::onceTask.Answer([] {
    return TaskInfoManager::CanGetTaskProgress() ? TaskOnceSystem::Instance().GetNowLevelCanFillTargets()
                                                 : std::nullopt;
  });
  LostItems::eventItems.Answer(LostOfEvents);
  LostItems::passTask.Answer([]() -> std::optional<LostItems::PassTask> {
    TaskInfoManager* level = TaskInfoManager::Instance();
    auto task = level ? level->GetNowLevelCanFillTargets() : std::nullopt;
    if (!task) return std::nullopt;
    return {{task->taskTarget, level->WouldCount(task->taskID, task->taskTarget)}};
  });
}

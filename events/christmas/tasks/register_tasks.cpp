#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/christmas/Chapters.h"
#include "events/christmas/tasks/ChristmasActivityCore.h"
#include "events/christmas/tasks/ChristmasTaskManager.h"

void RegisterChristmasTasks(TypeRegistry& types) {
  types.Add<ChristmasActivityCore>();
  Activities::Add({.name = ChristmasActivityCore::kName,
                   .saves = {"ChristmasTasks_*", "Christmas2020CurrentTaskID", ChristmasTaskManager::kSpin,
                             "Guide_ChristmasActivityMainPanel_Button", "TaskInfo_1001", "TaskInfo_1002",
                             "TaskInfo_1003", "TaskInfo_1004", "TaskInfo_1005", "TaskInfo_1006", "TaskInfo_1007"}});
}

#include "activities/RecordManager.h"
#include "activities/TaskInfoManager.h"
#include "activities/frame/RegisterFrame.h"
#include "activities/levelicons/RegisterLevelIcons.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/LoginJson.h"
#include "program/Subsystems.h"

void RegisterActivities(TypeRegistry& types) {
  types.Add<TaskInfoManager>();
  RegisterActivityFrame(types);
  RegisterLevelIcons(types);
  LoginJson::beforeCheck.Answer([] { RecordManager::Instance(); });
}

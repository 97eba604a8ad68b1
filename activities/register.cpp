#include "activities/RecordManager.h"
#include "activities/TaskInfoManager.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/LoginJson.h"
#include "program/Subsystems.h"

void RegisterActivities(TypeRegistry& types) {
  types.Add<TaskInfoManager>();
  LoginJson::beforeCheck.Answer([] { RecordManager::Instance(); });
}

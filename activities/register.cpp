#include "activities/RecordManager.h"
#include "activities/TaskInfoManager.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/FeatureHooks.h"
#include "program/Subsystems.h"

void RegisterActivities(TypeRegistry& types) {
  types.Add<TaskInfoManager>();
  FeatureHooks::makeRecordManager = [] { RecordManager::Instance(); };
}

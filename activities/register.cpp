#include "activities/RecordManager.h"
#include "foundation/player/FeatureHooks.h"
#include "program/Subsystems.h"

void RegisterActivities(TypeRegistry&) {
  FeatureHooks::makeRecordManager = [] { RecordManager::Instance(); };
}

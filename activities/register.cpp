#include "activities/frame/RegisterFrame.h"
#include "activities/levelicons/RegisterLevelIcons.h"
#include "activities/tasks/RegisterTasks.h"
#include "program/Subsystems.h"

void RegisterActivities(TypeRegistry& types) {
  RegisterActivityFrame(types);
  RegisterLevelIcons(types);
  RegisterTasks(types);
}

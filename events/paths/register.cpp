#include "economy/EventItems.h"
#include "program/Subsystems.h"

void RegisterPathsTables();
void RegisterStages(TypeRegistry& types);
void RegisterSteps(TypeRegistry& types);

void RegisterPaths(TypeRegistry& types) {
  RegisterPathsTables();
  RegisterStages(types);
  RegisterSteps(types);
  EventItems::Add({.item = TotalItemType::WorldCupExtraRate, .event = "WorldCup", .minutesOfOne = 60});
}

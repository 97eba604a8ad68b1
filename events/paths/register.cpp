#include "economy/EventItems.h"
#include "program/Subsystems.h"

void RegisterPathsTables();

void RegisterPaths(TypeRegistry&) {
  RegisterPathsTables();
  EventItems::Add({.item = TotalItemType::WorldCupExtraRate, .event = "WorldCup", .minutesOfOne = 60});
}

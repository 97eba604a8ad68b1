#include "economy/EventItems.h"
#include "program/Subsystems.h"

void RegisterRogueTables();

void RegisterRogue(TypeRegistry&) {
  RegisterRogueTables();
  EventItems::Add({.item = TotalItemType::RogueCoin});
}

#include "program/Subsystems.h"

#include "engine/objects/TypeRegistry.h"

// Declares a subsystem's function and calls it.
#define SUBSYSTEM(function)     \
  void function(TypeRegistry&); \
  function(TypeRegistry::Get())

void RegisterAll() {
  SUBSYSTEM(RegisterEngine);

  SUBSYSTEM(RegisterFoundation);
  SUBSYSTEM(RegisterContent);
  SUBSYSTEM(RegisterLevel);
  SUBSYSTEM(RegisterShell);
  SUBSYSTEM(RegisterKit);
  SUBSYSTEM(RegisterEconomy);
  SUBSYSTEM(RegisterMap);
  SUBSYSTEM(RegisterShop);
  SUBSYSTEM(RegisterAds);
  SUBSYSTEM(RegisterAccount);
  SUBSYSTEM(RegisterActivities);
  SUBSYSTEM(RegisterProfile);

  // The top storey: the game builds and runs without any of these. The build lists the folders of features and events.
#include "TopStorey.inc"
  SUBSYSTEM(RegisterTools);
}

#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"
#include "tools/TestActivity.h"

void RegisterConsole(TypeRegistry& types);
void RegisterEditor(TypeRegistry& types);

void RegisterTools(TypeRegistry& types) {
  RegisterConsole(types);
  RegisterEditor(types);
  types.Add<TestActivity>();
  Activities::Add({"TestActivity"});
}

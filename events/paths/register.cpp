#include "program/Subsystems.h"

void RegisterPathsTables();
void RegisterStages(TypeRegistry& types);
void RegisterSteps(TypeRegistry& types);

void RegisterPaths(TypeRegistry& types) {
  RegisterPathsTables();
  RegisterStages(types);
  RegisterSteps(types);
}

#include "program/Subsystems.h"

void RegisterConsole(TypeRegistry& types);

void RegisterTools(TypeRegistry& types) {
  RegisterConsole(types);
}

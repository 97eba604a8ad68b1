#include "program/Subsystems.h"

void RegisterConsole(TypeRegistry& types);
void RegisterEditor(TypeRegistry& types);

void RegisterTools(TypeRegistry& types) {
  RegisterConsole(types);
  RegisterEditor(types);
}

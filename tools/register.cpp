#include "program/Subsystems.h"

void RegisterTools(TypeRegistry&) {}

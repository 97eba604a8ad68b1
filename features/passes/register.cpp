#include "program/Subsystems.h"

void RegisterPasses(TypeRegistry&) {}

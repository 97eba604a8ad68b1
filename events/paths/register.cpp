#include "program/Subsystems.h"

void RegisterPaths(TypeRegistry&) {}

#include "program/Subsystems.h"

void RegisterLevelFlow(TypeRegistry&) {}

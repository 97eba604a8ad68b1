#include "program/Subsystems.h"

void RegisterRogue(TypeRegistry&) {}

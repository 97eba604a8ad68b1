#include "program/Subsystems.h"

void RegisterMap(TypeRegistry&) {}

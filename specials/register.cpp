#include "program/Subsystems.h"

void RegisterSpecials(TypeRegistry&) {}

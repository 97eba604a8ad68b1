#include "program/Subsystems.h"

void RegisterWheel(TypeRegistry&) {}

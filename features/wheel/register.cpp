#include "program/Subsystems.h"

void RegisterWheelTables();

void RegisterWheel(TypeRegistry&) { RegisterWheelTables(); }

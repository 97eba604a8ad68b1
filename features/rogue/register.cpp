#include "program/Subsystems.h"

void RegisterRogueTables();

void RegisterRogue(TypeRegistry&) { RegisterRogueTables(); }

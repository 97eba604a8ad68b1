#include "program/Subsystems.h"

void RegisterRanks(TypeRegistry&) {}

#include "program/Subsystems.h"

void RegisterChristmas(TypeRegistry&) {}

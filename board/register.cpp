#include "program/Subsystems.h"

void RegisterBoard(TypeRegistry&) {}

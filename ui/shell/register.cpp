#include "program/Subsystems.h"

void RegisterShell(TypeRegistry&) {}

#include "program/Subsystems.h"

void RegisterKit(TypeRegistry&) {}

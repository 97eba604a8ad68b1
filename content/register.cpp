#include "program/Subsystems.h"

void RegisterContent(TypeRegistry&) {}

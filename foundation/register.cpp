#include "program/Subsystems.h"

void RegisterFoundation(TypeRegistry&) {}

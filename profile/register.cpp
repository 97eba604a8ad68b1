#include "program/Subsystems.h"

void RegisterProfile(TypeRegistry&) {}

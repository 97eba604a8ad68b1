#include "program/Subsystems.h"

void RegisterDungeons(TypeRegistry&) {}

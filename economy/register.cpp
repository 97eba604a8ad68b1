#include "program/Subsystems.h"

void RegisterEconomy(TypeRegistry&) {}

#include "program/Subsystems.h"

void RegisterAccount(TypeRegistry&) {}

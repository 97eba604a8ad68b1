#include "program/Subsystems.h"

void RegisterShop(TypeRegistry&) {}

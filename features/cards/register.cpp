#include "program/Subsystems.h"

void RegisterCards(TypeRegistry&) {}

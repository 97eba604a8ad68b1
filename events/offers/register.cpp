#include "program/Subsystems.h"

void RegisterOffers(TypeRegistry&) {}

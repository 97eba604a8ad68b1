#include "program/Subsystems.h"

void RegisterTaskChains(TypeRegistry&) {}

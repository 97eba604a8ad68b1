#include "program/Subsystems.h"

void RegisterActivities(TypeRegistry&) {}

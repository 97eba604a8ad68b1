#include "program/Subsystems.h"

void RegisterPlay(TypeRegistry&) {}

#include "program/Subsystems.h"

void RegisterCardsTables();

void RegisterCards(TypeRegistry&) { RegisterCardsTables(); }

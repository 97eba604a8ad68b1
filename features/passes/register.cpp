#include "program/Subsystems.h"

void RegisterPassesTables();

void RegisterPasses(TypeRegistry&) { RegisterPassesTables(); }

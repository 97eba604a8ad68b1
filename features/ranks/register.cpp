#include "program/Subsystems.h"

void RegisterRanksTables();

void RegisterRanks(TypeRegistry&) { RegisterRanksTables(); }

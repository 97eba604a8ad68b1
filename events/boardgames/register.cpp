#include "program/Subsystems.h"

void RegisterBoardGames(TypeRegistry&) {}

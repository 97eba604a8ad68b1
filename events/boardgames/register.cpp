#include "program/Subsystems.h"

void RegisterBoardGamesTables();

void RegisterBoardGames(TypeRegistry&) { RegisterBoardGamesTables(); }

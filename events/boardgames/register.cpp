#include "program/Subsystems.h"

void RegisterBoardGamesTables();

void RegisterBoardgames(TypeRegistry&) { RegisterBoardGamesTables(); }

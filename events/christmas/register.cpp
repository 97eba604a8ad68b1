#include "events/christmas/Chapters.h"
#include "program/Subsystems.h"

void RegisterChristmas(TypeRegistry& types) { RegisterChristmasTree(types); }

#include "events/christmas/Chapters.h"

void RegisterChristmasTree(TypeRegistry&) {}

#include "engine/objects/TypeRegistry.h"

void RegisterEngine(TypeRegistry&) {}

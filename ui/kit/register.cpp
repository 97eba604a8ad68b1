#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"
#include "ui/kit/ShakeController.h"

void RegisterKit(TypeRegistry& types) { types.Add<ShakeController>(); }

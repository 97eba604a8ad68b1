#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"
#include "ui/shell/ProcessBlockPanel.h"

void RegisterShell(TypeRegistry& types) { types.Add<ProcessBlockPanel>(); }

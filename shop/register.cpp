#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"
#include "shop/MenuShop.h"

void RegisterShop(TypeRegistry& types) { types.Add<MenuShop>(); }

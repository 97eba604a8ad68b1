#include "economy/ItemData.h"
#include "engine/assets/Assets.h"
#include "program/Subsystems.h"

void RegisterEconomy(TypeRegistry&) { Assets::AddRecord<TotalItemTypeList>(); }

#include "economy/InitScript.h"
#include "economy/ItemData.h"
#include "economy/PropsJson.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/FeatureHooks.h"
#include "program/Subsystems.h"

void RegisterEconomy(TypeRegistry& types) {
  Assets::AddRecord<TotalItemTypeList>();
  types.Add<InitScript>();
  FeatureHooks::propCounts = [] {
    PropsJson::DateMessage stock = PropsJson::GetData();
    return FeatureHooks::PropCounts{stock.BombNum, stock.HorizontalNum, stock.UniversalNum, stock.VerticalNum};
  };
}

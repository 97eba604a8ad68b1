#include "economy/InitScript.h"
#include "economy/ItemData.h"
#include "economy/PropsJson.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/CommonModel.h"
#include "program/Subsystems.h"

void RegisterEconomy(TypeRegistry& types) {
  Assets::AddRecord<TotalItemTypeList>();
  types.Add<InitScript>();
  CommonModel::propCounts.Answer([] {
    PropsJson::DateMessage stock = PropsJson::GetData();
    return CommonModel::PropCounts{stock.BombNum, stock.HorizontalNum, stock.UniversalNum, stock.VerticalNum};
  });
}

#include "activities/frame/Activities.h"
#include "content/tables/TableCheck.h"
#include "engine/objects/TypeRegistry.h"
#include "events/endlesstreasure/EndlessTreasureItemPanel.h"
#include "events/endlesstreasure/EndlessTreasureModel.h"
#include "events/endlesstreasure/EndlessTreasurePanel.h"
#include "events/endlesstreasure/EndlessTreasureSystem.h"
#include "events/endlesstreasure/tables/EndlessTreasureTables.h"
#include "program/Subsystems.h"

using namespace Orbis::Config;

void RegisterEndlesstreasure(TypeRegistry& types) {
  types.Add<EndlessTreasureSystem>();
  types.Add<EndlessTreasurePanel>();
  types.Add<EndlessTreasureItemPanel>();
  Tables::Add<EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_1TemplateManager>();
  Tables::AddCheck("the endless treasure", [](TableCheck& check) {
    check.ExpectNumbered<EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_1TemplateManager>(1);
  });
  Activities::Add({.name = EndlessTreasureModel::kName,
                   .kind = Activities::Kind::Permanent,
                   .lasting = {"EndlessTreasure*", "IsBuyEndlessPackageName", "ResetEndlessTreasure*"}});
  EndlessTreasureModel::AddProducts();
}

#include "content/tables/TableCheck.h"
#include "events/endlesstreasure/TreasureOrders.h"
#include "events/endlesstreasure/tables/EndlessTreasureTables.h"
#include "program/Subsystems.h"

using namespace Orbis::Config;

void RegisterEndlesstreasure(TypeRegistry&) {
  Tables::Add<EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_1TemplateManager>();
  Tables::AddCheck("the endless treasure", [](TableCheck& check) {
    check.ExpectNumbered<EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_1TemplateManager>(1);
  });
  TreasureOrders::AddProducts();
}

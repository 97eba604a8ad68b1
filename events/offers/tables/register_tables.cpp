#include "content/tables/TableCheck.h"
#include "events/offers/tables/EndlessTreasureTables.h"
#include "events/offers/tables/PostPanelTemplateManager.h"

using namespace Orbis::Config;

void RegisterOffersTables() {
  Tables::Add<EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_1TemplateManager, PostPanelTemplateManager>();
  Tables::AddCheck("the endless treasure", [](TableCheck& check) {
    check.ExpectNumbered<EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_1TemplateManager>(1);
  });
}

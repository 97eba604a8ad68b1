/*
 * Makes the event known to the program: its types, its two tables with their check, its entry
 * among the activities, and its products.
 */
#include "activities/frame/Activities.h"
#include "content/tables/TableCheck.h"
#include "engine/core/Str.h"
#include "engine/objects/TypeRegistry.h"
#include "events/endlesstreasure/EndlessTreasureItemPanel.h"
#include "events/endlesstreasure/EndlessTreasureModel.h"
#include "events/endlesstreasure/EndlessTreasurePanel.h"
#include "events/endlesstreasure/EndlessTreasureSystem.h"
#include "events/endlesstreasure/tables/EndlessTreasureTables.h"
#include "program/Subsystems.h"

using namespace Orbis::Config;

namespace {

// A template because the two tables have row types of their own. Both must keep to the same range,
// as products are made for ids 1 to 8 and no others.
template <class Row>
void CheckOffers(TableCheck& check, const std::vector<Row>& rows) {
  for (const Row& row : rows)
    check.Expect<Row>(row.ProductID >= 0 && row.ProductID <= EndlessTreasureModel::kProducts, row.Rewardlevel,
                      "ProductID", row.ProductID, Str("0 for a gift, or up to ", EndlessTreasureModel::kProducts));
}

}  // namespace

void RegisterEndlesstreasure(TypeRegistry& types) {
  types.Add<EndlessTreasureSystem>();
  types.Add<EndlessTreasurePanel>();
  types.Add<EndlessTreasureItemPanel>();
  // Both chains are needed whichever one the player has, since an order from the other is still
  // paid out of its table.
  Tables::Add<EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_1TemplateManager>();
  Tables::AddCheck("the endless treasure", [](TableCheck& check) {
    check.ExpectNumbered<EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_1TemplateManager>(1);
    CheckOffers(check, EndlessTreasureDatas_0TemplateManager::Instance().Items());
    CheckOffers(check, EndlessTreasureDatas_1TemplateManager::Instance().Items());
  });
  // The keys of the position and of the choice of chain begin with EndlessTreasure and fall under
  // the first pattern; the key of the owed gifts doesn't, so it is named by itself.
  Activities::Add({.name = EndlessTreasureModel::kName,
                   .kind = Activities::Kind::Permanent,
                   .lasting = {"EndlessTreasure*", "IsBuyEndlessPackageName", "ResetEndlessTreasure*"}});
  EndlessTreasureModel::AddProducts();
}

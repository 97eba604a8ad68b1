#include "content/tables/PurchaseItemTemplateManager.h"
#include "content/tables/TableCheck.h"
#include "features/wheel/tables/SpinTemplateManager.h"

using namespace Orbis::Config;

namespace {

void CheckWheels(TableCheck& check) {
  auto& products = PurchaseItemTemplateManager::Instance();
  for (const SpinTemplate* wheel : SpinTemplateManager::Instance().GetData()) {
    check.Expect<SpinTemplate>(wheel->Rewards.size() == 8, wheel->ID, "Rewards", wheel->Rewards.size(), "eight");
    check.Expect<SpinTemplate>(products.GetItemTemplate(wheel->SpinPurchaseID), wheel->ID, "SpinPurchaseID",
                               wheel->SpinPurchaseID, "a product that is sold");
  }
}

}  // namespace

void RegisterWheelTables() {
  Tables::Add<SpinTemplateManager>();
  Tables::AddCheck("wheels", CheckWheels);
}

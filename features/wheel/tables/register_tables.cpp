#include "content/tables/TableCheck.h"
#include "engine/objects/Template.h"
#include "features/wheel/tables/SpinTemplateManager.h"
#include "shop/Products.h"
#include "ui/shell/hub/TurntableType.h"

using namespace Orbis::Config;

namespace {

void CheckWheels(TableCheck& check) {
  for (const SpinTemplate* wheel : SpinTemplateManager::Instance().GetData()) {
    check.Expect<SpinTemplate>(wheel->Rewards.size() == 8, wheel->ID, "Rewards", wheel->Rewards.size(), "eight");
    check.Expect<SpinTemplate>(Products::Find(wheel->SpinPurchaseID), wheel->ID, "SpinPurchaseID",
                               ToName(wheel->SpinPurchaseID), "a product of the wheel's register.cpp");
    check.Expect<SpinTemplate>(Assets::Exists<Template>(Str(kWheelBundle, ":", wheel->SpinName)), wheel->ID, "SpinName",
                               wheel->SpinName, "a template of the wheel's bundle");
  }
}

}  // namespace

void RegisterWheelTables() {
  Tables::Add<SpinTemplateManager>();
  Tables::AddCheck("wheels", CheckWheels);
}

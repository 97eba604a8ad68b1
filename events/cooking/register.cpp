#include "activities/frame/Activities.h"
#include "economy/Rewards.h"
#include "engine/objects/TypeRegistry.h"
#include "events/cooking/AnnSecActivity.h"
#include "events/cooking/panels/AnnSecDialogs.h"
#include "events/cooking/panels/AnnSecGameBar.h"
#include "events/cooking/panels/AnnSecGamePanel.h"
#include "events/cooking/panels/AnnSecRewardPanel.h"
#include "events/cooking/panels/ChestAnnSec.h"
#include "events/cooking/rules/Kitchen.h"
#include "foundation/player/ConsoleWords.h"
#include "program/Subsystems.h"
#include "ui/kit/PriceLabel.h"

void RegisterCookingTables();

namespace {

void AddConsoleWords() {
  ConsoleWords::Add("-fm", [](ConsoleCall&) {
    Kitchen::MaxiumMaterial();
    return true;
  });
  ConsoleWords::Add("-ftr", [](ConsoleCall&) {
    Kitchen::SetTest();
    return true;
  });
  ConsoleWords::Add("-galr", [](ConsoleCall&) {
    Rewards::Give({{TotalItemType::TurntableChance_Food_Fest, 1}}, nullptr);
    return true;
  });
}

}  // namespace

void RegisterCooking(TypeRegistry& types) {
  RegisterCookingTables();
  types.Add<AnnSecActivity>();
  types.Add<AnnSecFindMore>();
  types.Add<AnnSecGameBar>();
  types.Add<AnnSecGamePanel>();
  types.Add<AnnSecNextMenu>();
  types.Add<AnnSecRewardPanel>();
  types.Add<AnnSecRewardSerial>();
  types.Add<ChestAnnSec>();
  Activities::Add({.name = AnnSecActivity::kName,
                   .saves = {"AnnSecRecipe*", "AnnSecSerialOutPut_1", "AnnSecTaskLevel", "AnnSec_CookCount",
                             "AnnSecTotalCount", "AnnSecNotGet", "AnnSecUnseenMaterials", "AnnSecChestType",
                             "AnnSecGameGuide", "AnnSecFirstEndPanel", "AnnSecFirebaseRecord", "AnnSecToday*",
                             "AnnSecHasBuy*", "AnnSecDelay*", "AnnsecDoublePack", "AnnSecModuleShutDown"}});
  FestivalGoods::AddItems();
  FestivalGoods::AddProducts();
  PriceLabel::Add("NextMenu", AnnSecNextMenu::kPrice);
  AddConsoleWords();
}

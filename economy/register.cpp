#include "economy/EventItems.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/RewardManager.h"
#include "economy/RewardModule.h"
#include "economy/TopCoin.h"
#include "economy/display/Chest.h"
#include "economy/display/ItemFactory.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "economy/display/PageTitle.h"
#include "economy/display/RewardChestPopup.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/SavedKeys.h"
#include "program/Subsystems.h"

void RegisterLives(TypeRegistry& types);

void RegisterEconomy(TypeRegistry& types) {
  RegisterLives(types);
  types.Add<Chest>();
  types.Add<InitScript>();
  types.Add<ItemFactory>();
  types.Add<MenuShopRewardPanel>();
  types.Add<PageTitle>();
  types.Add<RewardChestPopup>();
  types.Add<RewardLocationTarget>();
  types.Add<RewardModule>();
  types.Add<RewardModule_Chest>();
  types.Add<TopCoin>();
  types.Add<TriggerActiveButton>();
  RewardManager::isItemInUse.Answer(EventItems::IsInUse);
  RewardManager::creditItem.Answer(EventItems::Credit);
  CommonModel::propCounts.Answer([] {
    PropsJson::DateMessage stock = PropsJson::GetData();
    return CommonModel::PropCounts{stock.BombNum, stock.HorizontalNum, stock.UniversalNum, stock.VerticalNum};
  });
  SavedKeys::KeepOnDevice({"HasCheckDeviceLanguage*", "Lauched"});
}

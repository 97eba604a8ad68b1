#include "features/wheel/SpinModel.h"

#include <algorithm>

#include "economy/RewardManager.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/panel/TurntableControler.h"
#include "features/wheel/tables/SpinTemplateManager.h"

using namespace Orbis::Config;

namespace {

SpinTemplateManager& Table() { return SpinTemplateManager::Instance(); }
std::vector<SubItemData> Prizes(int id) { return Table().GetRewardById(id).value_or(std::vector<SubItemData>()); }

}  // namespace

const std::vector<const SpinTemplate*>& SpinModel::SpinTemplateArray() const { return Table().GetData(); }

std::vector<SubItemData> SpinModel::GetRewardById(int id) const {
  std::vector<SubItemData> prizes = Prizes(id);
  for (SubItemData& prize : prizes) RewardManager::SubItemDataVerification(prize);
  return prizes;
}

std::vector<float> SpinModel::GetPosibilitiesById(int id) const {
  return Table().GetPosibilitiesByID(id).value_or(std::vector<float>());
}

int SpinModel::GetTurntableIdById(int id) const { return Table().GetTurntableIdById(id); }
ShopItemType SpinModel::GetSpinPurchaseIDByID(int id) const { return ShopItemType{Table().GetSpinPurchaseIdById(id)}; }
std::string SpinModel::GetSpinName(int id) const { return Table().GetSpinName(id); }

int SpinModel::GetFreeChanceTurntable() const {
  TurntableModel::StoredSpins stored = TurntableModel::Get().StorageTurntableDic();
  for (const SpinTemplate* wheel : SpinTemplateArray()) {
    if (std::ranges::count(stored, wheel->SpinPurchaseID, &std::pair<ShopItemType, int>::first)) return wheel->ID;
  }
  return 0;
}

bool SpinModel::CheckItemTypeIsTurntableChance(ShopItemType kind) const {
  return std::ranges::count(SpinTemplateArray(), kind, &SpinTemplate::SpinPurchaseID) > 0;
}

bool SpinModel::CheckItemTypeIsNowControlerUse(ShopItemType kind, const TurntableControler& controller) const {
  return CheckItemTypeIsTurntableChance(kind) && GetSpinPurchaseIDByID(controller.spin.turntableUseFlag) == kind;
}

// ----- nothing in the game calls these

std::vector<ItemData> SpinModel::GetItemDataRewardById(int id) const {
  std::vector<ItemData> prizes;
  for (const SubItemData& prize : Prizes(id)) prizes.push_back(prize.GetItemData());
  return prizes;
}

// What the table Spins says about a wheel, by the wheel's id.
#pragma once

#include <string>
#include <vector>

#include "foundation/plain/ItemData.h"
#include "foundation/plain/ShopItemType.h"
#include "foundation/runtime/Singletons.h"

class TurntableControler;
namespace Orbis::Config {
struct SpinTemplate;
}

class SpinModel : public SingleTon<SpinModel> {
 public:
  const std::vector<const Orbis::Config::SpinTemplate*>& SpinTemplateArray() const;

  // By slot; empty for a wheel that has no row.
  std::vector<SubItemData> GetRewardById(int id) const;  // props in place of card packs while the cards are closed
  std::vector<float> GetPosibilitiesById(int id) const;

  int GetTurntableIdById(int id) const;  // the index of its kind
  ShopItemType GetSpinPurchaseIDByID(int id) const;
  std::string GetSpinName(int id) const;

  int GetFreeChanceTurntable() const;  // the first wheel with a stored spin; 0 when there is none
  bool CheckItemTypeIsTurntableChance(ShopItemType kind) const;
  // That product pays for a spin of the wheel that is shown.
  bool CheckItemTypeIsNowControlerUse(ShopItemType kind, const TurntableControler& controller) const;

  // Nothing in the game calls these.
  std::vector<ItemData> GetItemDataRewardById(int id) const;
};

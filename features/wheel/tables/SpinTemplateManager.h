// The prize wheels.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "foundation/plain/ItemData.h"
#include "foundation/plain/ShopItemType.h"

namespace Orbis::Config {

struct SpinTemplate : IGeneratorObject<SpinTemplate> {
  struct Reward {
    std::string Name;  // of a TotalItemType
    int Number = 0;
    int Probability = 0;  // weighed against the wheel's other prizes
    FIELDS(Reward, Name, Number, Probability)
  };
  int ID = 0;
  std::string SpinName;           // its look
  int Type = 0;                   // its kind
  ShopItemType SpinPurchaseID{};  // what pays for a spin
  int SpinFreeID = 0;
  std::vector<Reward> Rewards;  // eight, the first at the top
  FIELDS(SpinTemplate, ID, SpinName, Type, SpinPurchaseID, SpinFreeID, Rewards)
};

class SpinTemplateManager : public ConfigSingleExtend<SpinTemplateManager, SpinTemplate, &SpinTemplate::ID> {
 public:
  const std::vector<const SpinTemplate*>& GetData() const { return Indexed(); }

  int GetTurntableIdById(int id) const;     // the kind; 23 for an unknown wheel
  int GetSpinPurchaseIdById(int id) const;  // -1 for an unknown wheel
  std::string GetSpinName(int id) const;    // empty for an unknown wheel
  std::optional<std::vector<SubItemData>> GetRewardById(int id) const;
  std::optional<std::vector<float>> GetPosibilitiesByID(int id) const;
  static SubItemData Transform(const SpinTemplate::Reward& reward) { return {reward.Name, reward.Number}; }

  // Nothing in the game calls these.
  const SpinTemplate* GetSpinTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config

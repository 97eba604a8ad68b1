#include "features/wheel/tables/SpinTemplateManager.h"

using namespace Orbis::Config;

namespace {

constexpr int kCommonKind = 23;

template <class Made, class Make>
std::optional<std::vector<Made>> Slots(const SpinTemplate* wheel, const Make& make) {
  if (!wheel) return std::nullopt;
  std::vector<Made> made;
  for (const SpinTemplate::Reward& reward : wheel->Rewards) made.push_back(make(reward));
  return made;
}

}  // namespace

int SpinTemplateManager::GetTurntableIdById(int id) const {
  const SpinTemplate* wheel = GetItemTemplate(id);
  return wheel ? wheel->Type : kCommonKind;
}

int SpinTemplateManager::GetSpinPurchaseIdById(int id) const {
  const SpinTemplate* wheel = GetItemTemplate(id);
  return wheel ? static_cast<int>(wheel->SpinPurchaseID) : -1;
}

std::string SpinTemplateManager::GetSpinName(int id) const {
  const SpinTemplate* wheel = GetItemTemplate(id);
  return wheel ? wheel->SpinName : "";
}

std::optional<std::vector<SubItemData>> SpinTemplateManager::GetRewardById(int id) const {
  return Slots<SubItemData>(GetItemTemplate(id), Transform);
}

std::optional<std::vector<float>> SpinTemplateManager::GetPosibilitiesByID(int id) const {
  return Slots<float>(GetItemTemplate(id), [](auto& reward) { return static_cast<float>(reward.Probability); });
}

#include "content/bundle_ui/ABResData.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "foundation/data/GameUtils.h"

namespace {

template <class T>
Asset<T> Named(const std::vector<Asset<T>>& assets, std::string_view name, std::string_view asker) {
  auto found = std::ranges::find_if(assets, [&](const Asset<T>& one) { return one && one->name == name; });
  if (found != assets.end()) return *found;
  GameUtils::LogBold(Str(asker, " ", name, " is Null or Dont contain!"));
  return nullptr;
}

}  // namespace

std::vector<std::string> BindABResData::GetResourcesFullList() const {
  std::vector<std::string> names;
  for (int i = 0; i < arrayCount; ++i) names.push_back(Str(assetBundleName, "_", i + offset));
  return names;
}

std::vector<std::string> SeparateABResData::GetResourcesFullList() const {
  std::vector<std::string> names;
  for (const SeparateResourceLink& link : links) {
    if (std::ranges::find(names, link.assetBundleName) == names.end()) names.push_back(link.assetBundleName);
  }
  return names;
}

const SeparateResourceLink* SeparateABResData::Find(std::string_view resName) const {
  auto found = std::ranges::find(links, resName, &SeparateResourceLink::resourceName);
  return found == links.end() ? nullptr : &*found;
}

std::string SeparateABResData::GetAssetBundleName(std::string_view resName) const {
  const SeparateResourceLink* link = resName.empty() ? nullptr : Find(resName);
  return link ? link->assetBundleName : "";
}

// ----- nothing in the game calls these

Asset<Template> SeparateABResData::GetGameObject(std::string_view resName) const {
  const SeparateResourceLink* link = Find(resName);
  return link ? link->resourcePrefab : nullptr;
}

Asset<Template> BindDependScriptableObject::GetDependGameObject(std::string_view name) const {
  return Named(DependObject, name, assetBundleName + " GetDependGameObject");
}
Asset<Sprite> BindDependScriptableObject::GetDependSprite(std::string_view name) const {
  return Named(DependSprite, name, assetBundleName + " GetDependSprite");
}

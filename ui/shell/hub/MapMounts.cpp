#include "ui/shell/hub/MapMounts.h"

#include <algorithm>
#include <map>

#include "content/bundles/AssetBundleManager.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

// By their order.
std::vector<MapMount>& Mounts() {
  static std::vector<MapMount> mounts;
  return mounts;
}

Object& Holder(Object& mainMenu, MapPlace place) {
  using enum MapPlace;
  static const std::map<MapPlace, const char*> kPaths = {{LeftColumn, "LeftPanel"},
                                                         {RightColumn, "RightPanel"},
                                                         {Gems, "Top/Gems"},
                                                         {Lifes, "Top/Lifes"},
                                                         {SetInfoGuideBtn, "BottomPanel/SetInfoGuideBtn"},
                                                         {LevelButton, "BottomPanel/LevelButton"},
                                                         {RightBottom, "BottomPanel/RightBottom"},
                                                         {Top, "Top"}};
  return *Ref(mainMenu.Find(kPaths.at(place)));  // throws where the layer lacks it
}

Asset<Template> TemplateOf(const MapMount& mount, Object& mainMenu) {
  if (mount.bundle.empty()) return Assets::Load<Template>(mount.name);
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  if (!bundles.CheckAssetPackAvailable(mount.bundle)) return nullptr;
  return bundles.LoadAsset<Template>(mount.bundle, mount.name, [menu = Ref(mainMenu)] {
    if (menu) MapMounts::MountAll(*menu);
  });
}

void Mount(const MapMount& mount, Object& mainMenu) {
  Object& holder = Holder(mainMenu, mount.place);
  Ref<Object> piece = holder.Find(mount.ObjectName());
  if (!piece) {
    Asset<Template> source = !mount.wanted || mount.wanted() ? TemplateOf(mount, mainMenu) : nullptr;
    if (!source) return;
    piece = InstantiateAsleep(&source->Original(), &holder);
    piece->name = mount.ObjectName();
    if (mount.place == MapPlace::Top) MainMenu::AddUIUnit(*piece);
    piece->Activate();
  }
  if (piece) piece->SetAsLastSibling();
}

}  // namespace

void MapMounts::Add(MapMount mount) {
  Remove(mount.name);
  auto place = std::ranges::upper_bound(Mounts(), mount.order, {}, &MapMount::order);
  Mounts().insert(place, std::move(mount));
}

void MapMounts::Remove(const std::string& name) {
  std::erase_if(Mounts(), [&](const MapMount& mount) { return mount.name == name; });
}

const std::vector<MapMount>& MapMounts::All() { return Mounts(); }

void MapMounts::MountAll(Object& mainMenu) {
  for (const MapMount& mount : std::vector(Mounts()))
    Guarded(Str("mounting ", mount.name), [&] { Mount(mount, mainMenu); });
}

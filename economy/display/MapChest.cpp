#include "economy/display/MapChest.h"

#include "engine/objects/SetLayer.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/kit/rewards/ChestSpines.h"

void MapChest::ShowMapChest(std::function<void()> onChestOpen, bool useShineImage, const std::string& path,
                            double tScale) {
  std::string name = "Prefabs/UI/" + (path.empty() ? "ChestSpineCanvas" : path);
  if (!chest || name != chestName) {
    Asset<Template> source = Assets::Load<Template>(name);
    if (!source) return DelegateX::InvokeSafely(onChestOpen);
    Destroy(chest);
    chest = Instantiate(source, chestHolder.Get());
    chestName = name;
  }
  OpenChest(*chest, std::move(onChestOpen), useShineImage, tScale);
}

void MapChest::OpenChest(Object& shown, std::function<void()> onChestOpen, bool useShineImage, double tScale) {
  shown.SetLocalPosition({});
  shown.SetActive(true);
  SetLayerWithChildren(shown, chestHolder->layer);
  shine->SetActive(useShineImage);
  auto* opener = shown.GetBelow<BaseChestSpine>();
  if (!opener) return DelegateX::InvokeSafely(onChestOpen);
  opener->ShowChest(std::move(onChestOpen));
  for (Skeleton* skeleton : shown.GetAllBelow<Skeleton>(Inactive::Include)) skeleton->speed = tScale;
}

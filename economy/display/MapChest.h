// A chest that opens on the map: for the star chest, the rewards of levels and events. The map has none of its own.
#pragma once

#include <functional>
#include <string>

#include "economy/display/Chest.h"

class MapChest : public Chest {
 public:
  Ref<Object> chestHolder, shine;
  FIELDS_ON(Chest, chestHolder, shine)

  // Of that template in "Prefabs/UI/"; empty: the plain one. Without the template, onChestOpen comes at once.
  void ShowMapChest(std::function<void()> onChestOpen, bool useShineImage, const std::string& path, double tScale);

 protected:
  void OpenChest(Object& shown, std::function<void()> onChestOpen, bool useShineImage, double tScale);
  Vec3 GetOriginPosition() override { return chestHolder->Position(); }

 private:
  Ref<Object> chest;
  std::string chestName;
};

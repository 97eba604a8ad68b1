// An event's item in a small bubble, beside the figure or on a level's button. Of several in one place the same shows
// as on the panel before that level.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/plain/ItemData.h"

class ItemSlot;
class MapLevel;

class LevelIcon : public Component {
 public:
  Ref<ItemSlot> slot;
  FIELDS(LevelIcon, slot)
  METHODS(LevelIcon, OnClick)

  static LevelIcon& Put(Object& place, SubItemData item);
  // In the place of a won level's number and stars, which come back when it goes.
  static LevelIcon& Cover(MapLevel& level, const std::string& picture);
  void Remove();
  void OnClick();  // as on the button of its level

 private:
  static void ShowOne(const Object& place);

  TotalItemType type = TotalItemType::None;
  Ref<MapLevel> covered;
};

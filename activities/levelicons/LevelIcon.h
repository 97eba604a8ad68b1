// An event's item in a small bubble, beside the figure or on a level's button. Of several in one place the item with
// the highest number shows.
#pragma once

#include "economy/ItemData.h"
#include "engine/objects/Object.h"

class ItemSlot;

class LevelIcon : public Component {
 public:
  Ref<ItemSlot> slot;
  FIELDS(LevelIcon, slot)

  static LevelIcon& Make(Object& parent, SubItemData item);  // one that is shown in any case
  static LevelIcon& Put(Object& place, SubItemData item);
  void Remove();

 private:
  static void ShowHighest(const Object& place);

  TotalItemType type = TotalItemType::None;
};

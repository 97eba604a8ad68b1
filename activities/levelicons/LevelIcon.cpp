#include "activities/levelicons/LevelIcon.h"

#include <algorithm>

#include "engine/objects/Template.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

LevelIcon& LevelIcon::Make(Object& parent, SubItemData item) {
  LevelIcon& icon = *Instantiate(Assets::Load<Template>("MapParts/LevelIcon"), &parent)->Get<LevelIcon>();
  icon.type = item.type;
  SpriteManager::Instance()->ShowIcon(icon.slot->iconImage, item.type);
  icon.slot->SetText(item.num > 1 ? Str("x", item.num) : "");
  return icon;
}

LevelIcon& LevelIcon::Put(Object& place, SubItemData item) {
  LevelIcon& icon = Make(place, item);
  ShowHighest(place);
  return icon;
}

void LevelIcon::Remove() {
  Object& place = *object->Parent();
  DestroyNow(object);
  ShowHighest(place);
}

void LevelIcon::ShowHighest(const Object& place) {
  std::vector<LevelIcon*> icons = place.GetAllBelow<LevelIcon>(Inactive::Include);
  auto highest = std::ranges::max_element(icons, {}, &LevelIcon::type);
  for (LevelIcon* icon : icons) icon->object->SetActive(icon == *highest);
}

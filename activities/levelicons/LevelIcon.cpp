#include "activities/levelicons/LevelIcon.h"

#include <algorithm>

#include "economy/EventItems.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"
#include "map/WaypointsMover.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

void ShowNumberAndStars(MapLevel& level, bool areShown) {
  level.levelNumText1->object->SetActive(areShown);
  for (const Ref<Object>& star : level.stars) star->Parent()->SetActive(areShown);
}

}  // namespace

LevelIcon& LevelIcon::Put(Object& place, SubItemData item) {
  LevelIcon& icon = *Instantiate(Assets::Load<Template>("MapParts/LevelIcon"), &place)->Get<LevelIcon>();
  icon.type = item.type;
  SpriteManager::Instance()->ShowIcon(icon.slot->iconImage, item.type);
  icon.slot->SetText(item.num > 1 ? Str("x", item.num) : "");
  if (MapLevel* button = place.Get<MapLevel>()) icon.object->SetLocalPosition(WaypointsMover::FreePlaceBeside(*button));
  ShowOne(place);
  return icon;
}

LevelIcon& LevelIcon::Cover(MapLevel& level, const std::string& picture) {
  LevelIcon& icon = *Instantiate(Assets::Load<Template>("MapParts/LevelPicture"), level.object)->Get<LevelIcon>();
  icon.slot->iconImage->sprite = Assets::Load<Sprite>(picture);
  icon.covered = level;
  ShowNumberAndStars(level, false);
  return icon;
}

void LevelIcon::Remove() {
  Ref<Object> place = object->Parent();
  if (covered) ShowNumberAndStars(*covered, true);
  DestroyNow(object);
  ShowOne(*place);
}

void LevelIcon::OnClick() {
  MapLevel* level = object->GetAbove<MapLevel>();
  if (!level) level = LevelsMap::Instance()->GetNewestLevel();  // where the figure stands
  if (level) level->OnClick();
}

void LevelIcon::ShowOne(const Object& place) {
  std::vector<LevelIcon*> icons = place.GetAllBelow<LevelIcon>(Inactive::Include);
  std::erase_if(icons, [](LevelIcon* icon) { return static_cast<bool>(icon->covered); });
  auto first = std::ranges::min_element(icons, {}, [](LevelIcon* icon) { return EventItems::PlaceOf(icon->type); });
  for (LevelIcon* icon : icons) icon->object->SetActive(icon == *first);
}

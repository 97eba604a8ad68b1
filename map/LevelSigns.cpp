#include "map/LevelSigns.h"

#include "content/remote/ConfigManager.h"
#include "engine/objects/Template.h"
#include "foundation/plain/GameStrings.h"
#include "map/Chapter.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"

namespace {

constexpr const char* kName = "LevelSign";
constexpr Vec3 kAside{66, 0};  // pixels, of two on one button

}  // namespace

void LevelSigns::Put(const Asset<Template>& sign, const std::vector<int>& levels) {
  constexpr double kBigButtons = 1.2;  // the map's enlarged buttons, which the sign doesn't follow
  Ref<Chapter> chapter = LevelsMap::Instance()->nowchapter;
  if (!sign || !chapter || chapter->chapternum < 1) return;  // a dungeon's has none
  for (int level : levels) {
    MapLevel* button = chapter->GetTargetLevel(level);
    if (!button || (!button->IsLocked && level != LevelsMap::NowLevel())) continue;
    Ref<Object>& placed = signs_[level];
    if (placed && placed->Parent() == button->object) continue;
    Object* other = button->object->Find(kName);
    placed = Instantiate(sign, button->object);
    placed->name = kName;
    if (other) {  // side by side
      other->SetLocalPosition(other->LocalPosition() - kAside);
      placed->SetLocalPosition(placed->LocalPosition() + kAside);
    }
    if (ConfigManager::Instance().GetValue<bool>(GameStrings::REMOTE_CONFIG_IF_USE_BIG_LEVEL_MODEL))
      placed->SetLocalScale(placed->LocalScale() / kBigButtons);
  }
}

Object* LevelSigns::Of(int level) const {
  auto sign = signs_.find(level);
  return sign == signs_.end() ? nullptr : sign->second.Get();
}

void LevelSigns::Take(int level) {
  if (Object* sign = Of(level)) Destroy(sign);
  signs_.erase(level);
}

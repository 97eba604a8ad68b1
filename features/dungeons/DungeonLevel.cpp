#include "features/dungeons/DungeonLevel.h"

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "features/dungeons/DungeonChapterBase.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"
#include "ui/kit/items/SpriteManager.h"

namespace {
constexpr Color kOutline{63 / 255.f, 38 / 255.f, 175 / 255.f, 1};
}

void DungeonLevel::UpdateState(int, bool locked) {
  IsLocked = locked;
  SpriteManager::GetLevelStateSpriteAsync(true, false, !locked, [self = Ref(this)](const Asset<Sprite>& picture) {
    if (self) self->selfImage->sprite = picture;
  });
  levelNumText1->object->SetActive(!locked);
  SetLevelTextShadow(kOutline);
  ShowStars(0);
}

void DungeonLevel::OnClick() {
  LevelsMap& map = *LevelsMap::Instance();
  Ref<DungeonChapterBase> island = DungeonChapterBase::Shown();
  if (island && !IsLocked && map.GetIsClickEnabled() && !map.mapCamera->isOnUI) island->Play(Number);
}

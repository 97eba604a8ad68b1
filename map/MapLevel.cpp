#include "map/MapLevel.h"

#include "board/LevelData.h"
#include "engine/core/Str.h"
#include "engine/draw/Sprite.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/sound/SoundBase.h"
#include "map/LevelsMap.h"

namespace {

const char* Picture(bool locked, bool full, LevelDifficult difficulty) {
  if (locked) return "Map/未解锁关卡";
  if (full) return "Map/三星关卡";
  switch (difficulty) {
    case LevelDifficult::HARD:
      return "Map/困难关卡";
    case LevelDifficult::HEROIC:
    case LevelDifficult::CHALLENGE:
      return "Map/超难关卡";
    default:
      return "Map/普通三星";
  }
}

}  // namespace

void MapLevel::SetNumber(int number) {
  Number = number;
  levelNumText1->content = Str(number);
}

void MapLevel::UpdateState(int starCount, bool locked) {
  IsLocked = locked;
  selfImage->sprite = Assets::Load<Sprite>(Picture(locked, starCount >= 3, LevelData::GetDifficultyOnLevel(Number)));
  if (locked) {
    // Below the padlock, where stars will be.
    levelNumText1->fontSize = 40;
    levelNumText1->object->SetLocalPosition(stars->object->LocalPosition());
  }
  stars->object->SetActive(!locked && starCount > 0);
  if (starCount > 0) stars->sprite = Assets::Load<Sprite>(Str("Map/LevelStars", std::min(starCount, 3)));
}

void MapLevel::ResetScale() { object->SetLocalScale(1); }

void MapLevel::OnStart() {
  object->GetOrAdd<Button>().onClick.Add(this, [this] {
    if (IsLocked) return;
    SoundBase::Instance()->PlaySound(AudioKind::Click);
    if (LevelsMap* map = LevelsMap::Instance()) map->OnLevelSelected(Number);
  });
}

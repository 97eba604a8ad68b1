/*
 * Chooses the picture behind the board when the component is enabled, and fades that picture on
 * request. A picture named in the temporary game data comes first, then the one for dungeons and
 * levels past the map's last, then the one of the chapter.
 */
#include "levelflow/Background.h"

#include "content/tables/ChapterTemplateManager.h"
#include "engine/assets/Assets.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "features/dungeons/DungeonSystem.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "map/LevelsMap.h"

namespace {

constexpr double kDarkAlpha = 100.0 / 255;

}  // namespace

void Background::OnEnable() {
  Asset<Sprite> picture = Picture();
  if (up && picture) up->sprite = picture;
}

Asset<Sprite> Background::Picture() const {
  std::string other =
      GameInfoManager::Instance().GetGameTempData(ToName(GameTempParam::BATTLE_SCENE_DISPLACE), false, "");
  if (!other.empty()) {
    std::string name = "Backgrounds/" + other;
    // A name without a matching sprite gives null and does not fall through to the chapter's
    // picture, so OnEnable leaves the sprite as it is.
    return Assets::Exists<Sprite>(name) ? Assets::Load<Sprite>(name) : nullptr;
  }
  int level = CommonModel::Instance().OpenLevel();
  if (DungeonSystem::IsInDungeon() || level > LevelsMap::LEVEL_NUM()) return dungeon;
  auto& chapters = Orbis::Config::ChapterTemplateManager::Instance();
  auto found = pictures.find(chapters.GetBattleSence(chapters.GetChapterNum(level)));
  return found == pictures.end() ? nullptr : found->second;
}

void Background::SetBackGroundDelta(double deltaY) {
  if (UIRect* pictures = UIRect::Of(object->Child(0))) pictures->SetAnchoredPosition({0, deltaY});
}

void Background::SetBlackBackground(bool isStrongly, double duration, Ease ease) {
  // Asking again for the present state starts no new fades.
  if (isStrongly == isDarkBg) return;
  isDarkBg = isStrongly;
  for (Image* half : {up.Get(), down.Get()}) {
    if (half) FadeTo(half, isStrongly ? kDarkAlpha : 1, duration).SetEase(ease);
  }
}

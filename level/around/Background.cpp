#include "level/around/Background.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/PlayMode.h"
#include "map/LevelsMap.h"

namespace {
constexpr double kDarkAlpha = 100.0 / 255;
constexpr const char* kPictures = "battlescene";  // the bundle; a picture's upper half is its name with _1
}  // namespace

// What the bundle lacks leaves the scene's own picture, which is that of the first chapter.
void Background::OnEnable() {
  if (Screen::Height() * 9 < Screen::Width() * 16) SetActive(blur, true);
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  Bundle* pictures = bundles.CheckAssetPackAvailable(kPictures) ? bundles.GetAssetBundle(kPictures) : nullptr;
  if (!pictures) return;
  std::string name = PictureName();
  auto show = [&](const OptionalRef<Image>& half, const char* ending) {
    Asset<Sprite> picture = half ? pictures->Load<Sprite>(name + ending) : nullptr;
    if (picture) half->sprite = picture;
  };
  show(up, "_1");
  show(down, "_2");
  bundles.UnloadAssetBundle(kPictures, false);
}

std::string Background::PictureName() {
  if (const std::string& own = PlayMode::Played().scenery; !own.empty()) return own;
  int level = CommonModel::Instance().OpenLevel();
  if (auto dungeon = PlayMode::dungeon(); dungeon && !dungeon->scenery.empty()) return dungeon->scenery;
  if (PlayMode::IsInDungeon() || level > LevelsMap::LEVEL_NUM()) return "BattleScene_dungeon1";
  auto& chapters = Orbis::Config::ChapterTemplateManager::Instance();
  int number = chapters.GetBattleSence(chapters.GetChapterNum(level));
  if (number == 1 && ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_Use_LightBattleScene1))
    return "BattleScene1Test";
  if (number == -1) LogError("未找到正确的战斗背景");  // "found no backdrop"
  return Str("BattleScene", number);
}

void Background::SetBackGroundDelta(double deltaY) {
  if (UIRect* pictures = UIRect::Of(object->Child(0))) pictures->SetAnchoredPosition({0, deltaY});
}

void Background::SetBlackBackground(bool isStrongly, double duration, Ease ease) {
  if (isStrongly == isDarkBg) return;
  isDarkBg = isStrongly;
  for (Image* half : {up.Get(), down.Get()}) {
    if (half) FadeTo(half, isStrongly ? kDarkAlpha : 1, duration).SetEase(ease);
  }
}

#include "level/around/Background.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "engine/draw/PictureStore.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"

namespace {
constexpr double kDarkAlpha = 100.0 / 255;
constexpr const char* kPictures = "battlescene";  // the bundle; a picture's upper half is its name with _1

// An hour of the day, by what it makes of pure red, green and blue.
struct Hour {
  Color red, green, blue;

  Color Shine(Color on) const {
    auto part = [&](float Color::*it) { return red.*it * on.r + green.*it * on.g + blue.*it * on.b; };
    return {part(&Color::r), part(&Color::g), part(&Color::b)};
  }
};
const Hour kHours[]{
    {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}},                                // noon, as the pictures are drawn
    {{0.95f, 0.04f, 0.08f}, {0, 0.8f, 0.08f}, {0.1f, 0.04f, 0.9f}},   // evening
    {{0.4f, 0.05f, 0.08f}, {0, 0.5f, 0.12f}, {0.05f, 0.08f, 0.66f}},  // night
    {{0.95f, 0.06f, 0}, {0.12f, 0.94f, 0.1f}, {0.06f, 0.06f, 0.8f}},  // morning
};
constexpr int kHourLevels = 5;
}  // namespace

void Background::OnEnable() {
  if (Screen::Height() * 9 < Screen::Width() * 16) SetActive(blur, true);
  ShowLand();
  ShowHour();
}

// What the bundle lacks leaves the scene's own picture, which is that of the first chapter.
void Background::ShowLand() {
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

// Whoever gets on in a land sees its day pass.
void Background::ShowHour() {
  const PlayMode::Level& played = PlayMode::Played();
  if (!played.scenery.empty()) return;
  int level = played.dungeonLevel > 0 ? played.dungeonLevel : CommonModel::Instance().OpenLevel();
  size_t hour = std::max(level - 1, 0) / kHourLevels % std::size(kHours);
  if (hour == 0) return;
  for (Image* half : {up.Get(), down.Get()}) {
    if (!half || !half->sprite) continue;
    half->sprite = PictureStore::Recoloured(*half->sprite, [&](Color own) { return kHours[hour].Shine(own); });
  }
}

std::string Background::PictureName() {
  if (const std::string& own = PlayMode::Played().scenery; !own.empty()) return own;
  int level = CommonModel::Instance().OpenLevel();
  if (auto dungeon = PlayMode::dungeon(); dungeon && !dungeon->scenery.empty()) return dungeon->scenery;
  if (PlayMode::IsInDungeon() || level > LevelModel::Instance().LEVEL_NUM()) return "BattleScene_dungeon1";
  auto& chapters = Orbis::Config::ChapterTemplateManager::Instance();
  int chapter = chapters.GetChapterNum(level);
  int number = chapters.GetBattleSence(chapter);
  if (number == 1 && ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_Use_LightBattleScene1))
    return "BattleScene1Test";
  if (number == -1) LogError("未找到正确的战斗背景");  // "found no backdrop"
  // Behind a land's first levels stands its goal, then one landmark of its road after the other.
  int stretch = (level - 1 - chapters.GetLevelNum(chapter - 1)) / kHourLevels;
  return Str("BattleScene", number, stretch > 0 ? std::string(1, static_cast<char>('a' + stretch)) : "");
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

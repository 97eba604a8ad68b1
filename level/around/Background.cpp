#include "level/around/Background.h"

#include <algorithm>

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

constexpr float kMostRevived = 2;  // times; what is nearly grey would get a colour by chance

// From 0, which is grey, to 1.
float Saturation(Color of) {
  auto [least, most] = std::minmax({of.r, of.g, of.b});
  return most > 0 ? 1 - least / most : 0;
}

// An hour of the day, by what it makes of pure red, green and blue.
struct Hour {
  Color red, green, blue;

  // Where this light lacks the land's own colour, as a yellow morning does in a blue cave, all would turn grey: what is
  // lost so is given back.
  Color Shine(Color on) const {
    auto part = [&](float Color::*it) { return red.*it * on.r + green.*it * on.g + blue.*it * on.b; };
    Color lit{part(&Color::r), part(&Color::g), part(&Color::b)};
    float grey = (lit.r + lit.g + lit.b) / 3;
    float more = std::clamp(Saturation(on) / std::max(Saturation(lit), 0.01f), 1.0f, kMostRevived);
    auto revived = [&](float one) { return std::clamp(grey + (one - grey) * more, 0.0f, 1.0f); };
    return {revived(lit.r), revived(lit.g), revived(lit.b)};
  }
};
const Hour kHours[]{
    {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}},                               // noon, as the pictures are drawn
    {{0.95f, 0.04f, 0.08f}, {0, 0.8f, 0.08f}, {0.1f, 0.04f, 0.9f}},  // evening
    // Night: it takes the green out of red, or warm sand would turn slate in place of violet.
    {{0.47f, -0.15f, 0.3f}, {-0.05f, 0.6f, 0}, {0.05f, 0.14f, 0.57f}},
    {{0.95f, 0.06f, 0}, {0.12f, 0.94f, 0.1f}, {0.06f, 0.06f, 0.8f}},  // morning
};

// Whoever gets on in a land sees its day pass, and the places of its road: "BattleScene5-3_1" is the third one. Where
// no other is drawn, he sees the same place from the other side.
constexpr int kStretchLevels = 5;
int StretchOf(int level) {
  auto& chapters = Orbis::Config::ChapterTemplateManager::Instance();
  int before = chapters.GetLevelNum(chapters.GetChapterNum(level) - 1);
  return std::max(level - 1 - before, 0) / kStretchLevels;
}
}  // namespace

void Background::OnEnable() {
  auto shadeSides = [this] { SetActive(blur, Screen::Height() * 9 < Screen::Width() * 16); };
  shadeSides();
  Screen::Changed().RemoveOwner(this);
  Screen::Changed().Add(this, shadeSides);
  std::string name = PictureName();
  const PlayMode::Level& played = PlayMode::Played();
  if (!played.scenery.empty()) {
    Show(name);
    return;
  }
  int stretch = StretchOf(played.dungeonLevel > 0 ? played.dungeonLevel : CommonModel::Instance().OpenLevel());
  bool isOtherPlace = stretch > 0 && Show(Str(name, "-", stretch + 1));
  if (!isOtherPlace) Show(name);
  int count = static_cast<int>(std::size(kHours)), hour = stretch % count, day = stretch / count;
  for (Image* half : {up.Get(), down.Get()}) {
    if (!half || !half->sprite) continue;
    if (hour > 0) {
      half->sprite = PictureStore::Recoloured(*half->sprite, [&](Color own) { return kHours[hour].Shine(own); });
    }
    if (!isOtherPlace && (hour + day) % 2) half->object->SetLocalScale({-1, 1, 1});
  }
}

// What the bundle lacks leaves what was there: at first the scene's own picture, which is that of the first chapter.
bool Background::Show(const std::string& name) {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  Bundle* pictures = bundles.CheckAssetPackAvailable(kPictures) ? bundles.GetAssetBundle(kPictures) : nullptr;
  if (!pictures) return false;
  auto show = [&](const OptionalRef<Image>& half, const char* ending) {
    Asset<Sprite> picture = half ? pictures->Load<Sprite>(name + ending) : nullptr;
    if (picture) half->sprite = picture;
    return picture != nullptr;
  };
  bool isUpShown = show(up, "_1"), isDownShown = show(down, "_2");
  bundles.UnloadAssetBundle(kPictures, false);
  return isUpShown || isDownShown;
}

std::string Background::PictureName() {
  if (const std::string& own = PlayMode::Played().scenery; !own.empty()) return own;
  int level = CommonModel::Instance().OpenLevel();
  if (auto dungeon = PlayMode::dungeon(); dungeon && !dungeon->scenery.empty()) return dungeon->scenery;
  if (PlayMode::IsInDungeon() || level > LevelModel::Instance().LEVEL_NUM()) return "BattleScene_dungeon1";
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

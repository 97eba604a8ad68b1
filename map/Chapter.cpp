/*
 * Builds a chapter of the map from its land data, numbers its level buttons and keeps their look
 * up to date. Make places the pages and buttons, and LoadLevels then collects the buttons; until
 * it has run, GetTargetLevel finds nothing and UpdateAllLevelState has nothing to update.
 * LateFrame fades the buttons that come near the top bar.
 */
#include "map/Chapter.h"

#include "engine/core/Bounds.h"
#include "engine/objects/Template.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/DevicePerformanceManager.h"
#include "level/plan/PlayMode.h"
#include "map/ChapterLand.h"
#include "map/LandPage.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"
#include "map/MapLevel.h"
#include "map/NewStars.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

constexpr double kGoneAt = 190, kFadesFrom = 238;  // below the screen's top edge: where the counters cover a level

int StarsOf(int level) {
  if (auto dungeon = PlayMode::dungeon()) return Preferences::GetInt(PlayMode::DungeonStarsKey(dungeon->name, level));
  // The level in NewStars still reports its earlier count here, not the one just won.
  return level == NewStars::Level() ? NewStars::Before() : CommonModel::Instance().GetLevelStarsCount(level);
}

}  // namespace

Chapter& Chapter::Make(int number, const ChapterLand& land, const ChapterParts& parts) {
  Object* root = Instantiate(Assets::Load<Template>(parts.root));
  Chapter& chapter = *root->Get<Chapter>();
  chapter.chapternum = number;
  double height = 0;
  for (const std::string& picture : land.pages) {
    Object* page = Instantiate(Assets::Load<Template>("MapParts/Land"), root->Find("Pages"));
    page->Get<UIRect>()->SetSize(land.pageSize);
    // Pages stack upwards and are placed by their middle: with a height of 1000 they sit at 500,
    // 1500 and so on. Each goes to the front of maps, which therefore runs from top to bottom.
    page->SetLocalPosition({0, height + land.pageSize.y / 2, 0});
    page->Get<LandPage>()->picture = picture;
    chapter.maps.insert(chapter.maps.begin(), page->Get<Image>());
    height += land.pageSize.y;
  }
  // The land's last stretch is the room under the top bar.
  chapter.bounds = {-land.pageSize.x / 2, 0, land.pageSize.x, height - MapCamera::kUpperOffset};
  Asset<Template> button = Assets::Load<Template>(parts.levelButton);
  for (Vec2 place : land.levels) Instantiate(button, root)->SetLocalPosition(place);
  return chapter;
}

void Chapter::LoadLevels(bool isDungeon) {
  if (!levels.empty()) return;
  // Numbers go on from the chapter before: if that ends at 20, the first button here becomes 21. A
  // dungeon starts at 1. The order in which the buttons are found decides their numbers.
  int number = isDungeon ? 0 : LevelsMap::GetChapterMaxLevel(chapternum - 1);
  // Read before the loop, because the loop itself fills path; testing it inside would stop after
  // the first point.
  bool hasPath = !path.empty();
  for (MapLevel* level : object->GetAllBelow<MapLevel>(Inactive::Include)) {
    level->SetNumber(++number);
    levels.push_back(level);
    if (!hasPath) path.push_back(object->ToLocal(level->object->Position()));
  }
  // Bounds that are already set, as Make does, are kept.
  if (bounds == Rect{}) bounds = BoundsOfPictures();
}

Rect Chapter::BoundsOfPictures() const {
  std::vector<Vec2> corners;
  for (const Ref<Image>& picture : maps) {
    Rect box = picture->Rectangle().WorldRect();
    corners.push_back(object->ToLocal({box.x, box.y}));
    corners.push_back(object->ToLocal({box.Right(), box.Top()}));
  }
  return BoundsOf(corners);
}

MapLevel* Chapter::GetTargetLevel(int level) const {
  // The index counts from the first button: with 21 in front, level 23 is index 2. An empty list
  // gives -1 and so null.
  int index = levels.empty() ? -1 : level - levels.front()->Number;
  return index >= 0 && index < std::ssize(levels) ? levels[index].Get() : nullptr;
}

void Chapter::UpdateAllLevelState() {
  for (const Ref<MapLevel>& level : levels) {
    int number = level->Number;
    // With a negative chapter number, level 1 is open and each later one needs a star on the level
    // before it; otherwise LevelsMap decides.
    bool locked = chapternum < 0 ? number > 1 && StarsOf(number - 1) == 0 : LevelsMap::IsLevelLocked(number);
    level->UpdateState(StarsOf(number), locked);
    level->ResetScale();
  }
}

void Chapter::OnStart() {
  DevicePerformanceManager::SetParticleSystem(object);
  DevicePerformanceManager::SetChapterSkeleton(object);
}

// A level would look out between the counters in pieces.
void Chapter::LateFrame() {
  if (!MainMenu::Instance()) return;
  UIRect& top = *MainMenu::Instance()->top->Get<UIRect>();
  auto below = [&](double distance) {
    return object->ToLocal(top.object->ToWorld({0, top.LocalRect().Top() - distance})).y;
  };
  // Both limits are turned into the chapter's own space, where the buttons' positions are, so they
  // hold wherever the map is scrolled.
  double gone = below(kGoneAt), whole = below(kFadesFrom);
  for (const Ref<MapLevel>& level : levels) {
    // From 238 below the edge up to 190 the button fades from 1 to 0; at 214 it is half visible.
    double seen = Clamp01((gone - level->object->LocalPosition().y) / (gone - whole));
    level->object->GetOrAdd<AlphaGroup>().alpha = static_cast<float>(seen);
  }
}

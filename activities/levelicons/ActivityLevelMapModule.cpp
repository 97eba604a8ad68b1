#include "activities/levelicons/ActivityLevelMapModule.h"

#include "activities/levelicons/LevelIcon.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/LevelEntry.h"
#include "map/Chapter.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"
#include "map/WaypointsMover.h"
#include "ui/shell/hub/MenuHub.h"

void ActivityLevelMapModule::Init(const std::string& name, TotalItemType type,
                                  const ActivityLevelData::Pattern& pattern, bool refresh) {
  activityName = name;
  item = type;
  perChapter = pattern;
  data = ActivityLevelData::Load(activityName, perChapter, refresh);
  Refresh();
}

void ActivityLevelMapModule::InitOnWonLevels(const std::string& name, const ActivityLevelData::Pattern& pattern,
                                             const std::vector<std::string>& looks) {
  activityName = name;
  perChapter = pattern;
  pictures = looks;
  data = ActivityLevelData::LoadOfToday(activityName, perChapter);
  RegisterLevelIconNewestLevel();
}

// ----- icons

void ActivityLevelMapModule::RegisterLevelIconNewestLevel(CountOf count) {
  countOf = count ? std::move(count) : [](const PlayMode::Level&) { return 1; };
  Refresh();
}

bool ActivityLevelMapModule::RemoveLevelData(int flag) {
  if (!data.TakeOutLevelNum(flag)) return false;
  data.Save(activityName);
  if (data.IsUseUp() && pictures.empty()) data = ActivityLevelData::Load(activityName, perChapter);
  Refresh();
  return true;
}

// Also dungeons come and go as chapters, and tell nobody.
void ActivityLevelMapModule::Frame() {
  LevelsMap* map = LevelsMap::Instance();
  if (map && map->nowchapter.Get() != decoratedChapter.Get()) Refresh();
}

bool ActivityLevelMapModule::CanDecorate() {
  bool isOfTheMap = decoratedChapter && decoratedChapter->chapternum > 0;
  return isOfTheMap && (item != TotalItemType::None || !pictures.empty()) && countOf;
}

void ActivityLevelMapModule::Refresh() {
  for (const Ref<LevelIcon>& icon : std::exchange(icons, {})) {
    if (icon) icon->Remove();
  }
  LevelsMap* map = LevelsMap::Instance();
  decoratedChapter = map ? map->nowchapter : nullptr;
  if (!CanDecorate()) return;

  if (pictures.empty() && !LevelsMap::IsGameCleared())
    return Show(*map->waypointsMover->Beside(), LevelEntry::Newest());
  for (const Ref<MapLevel>& level : decoratedChapter->levels) {
    int flag = IfContainLevel(level->Number);
    if (flag < 0) continue;
    if (pictures.empty()) {
      Show(*level->object, LevelEntry::OfKind(level->Number, PlayMode::Kind::Marked));
    } else {
      icons.emplace_back(&LevelIcon::Cover(*level, pictures[flag % pictures.size()]));
    }
  }
}

void ActivityLevelMapModule::Show(Object& place, const PlayMode::Level& level) {
  if (int count = countOf(level); count > 0) icons.emplace_back(&LevelIcon::Put(place, {item, count}));
}

int ActivityLevelMapModule::NextLevel() const {
  bool areDrawn = LevelsMap::IsGameCleared() || !pictures.empty();
  return areDrawn && HasIcons() ? data.GetNextActivityLevel() : LevelsMap::NewestMapLevel();
}

void ActivityLevelMapModule::OpenNextCanGetItemLevel(const std::string& returnsTo) const {
  MenuHub::QueuePlay(PlayMode::Level{.number = NextLevel(), .returnsTo = returnsTo});
}

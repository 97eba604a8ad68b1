#include "activities/levelicons/ActivityLevelMapModule.h"

#include "activities/levelicons/LevelIcon.h"
#include "economy/RewardManager.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "map/Chapter.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"
#include "map/WaypointsMover.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

namespace {

constexpr int kGetItemPriority = 120;
constexpr double kBeforeFlight = 0.4;  // seconds in which the icon is seen at its level

}  // namespace

void ActivityLevelMapModule::Init(const std::string& name, TotalItemType type,
                                  const ActivityLevelData::Pattern& pattern, bool refresh) {
  activityName = name;
  item = type;
  perChapter = pattern;
  data = ActivityLevelData::Load(activityName, perChapter, refresh);
  Refresh();
}

// ----- icons

void ActivityLevelMapModule::SetNewestLevelFlag(int flag) {
  if (std::exchange(data.newestLevelFlag, flag) == flag) return;
  data.Save(activityName);
  Refresh();
}

void ActivityLevelMapModule::RegisterLevelIconNewestLevel(std::function<bool()> extraCheck) {
  isWanted = [extraCheck] { return !extraCheck || extraCheck(); };
  Refresh();
}

bool ActivityLevelMapModule::RemoveLevelData(int flag) {
  if (!data.TakeOutLevelNum(flag)) return false;
  data.Save(activityName);
  if (data.IsUseUp()) data = ActivityLevelData::Load(activityName, perChapter);
  Refresh();
  return true;
}

// Also dungeons come and go as chapters, and tell nobody.
void ActivityLevelMapModule::Frame() {
  LevelsMap* map = LevelsMap::Instance();
  if (map && map->nowchapter.Get() != decoratedChapter.Get()) Refresh();
}

void ActivityLevelMapModule::Refresh() {
  for (const Ref<LevelIcon>& icon : std::exchange(icons, {})) {
    if (icon) icon->Remove();
  }
  LevelsMap* map = LevelsMap::Instance();
  decoratedChapter = map ? map->nowchapter : nullptr;
  bool isOfTheMap = decoratedChapter && decoratedChapter->chapternum > 0;
  if (!isOfTheMap || item == TotalItemType::None || !isWanted || !isWanted()) return;

  auto put = [this](const Component& place) {
    icons.emplace_back(&LevelIcon::Put(*place.object, {item, data.newestLevelFlag + 1}));
  };
  if (!LevelsMap::IsGameCleared()) return put(*map->waypointsMover);
  for (const Ref<MapLevel>& level : decoratedChapter->levels) {
    if (IfContainLevel(level->Number) >= 0) put(*level);
  }
}

void ActivityLevelMapModule::OpenNextCanGetItemLevel() const {
  GameInfoManager::Instance().AddGameTempData("StartLevelDelta", 0);
  if (!LevelsMap::IsGameCleared() || data.IsUseUp()) return LevelsMap::InsertOpenPlay();
  auto open = [level = data.GetNextActivityLevel()] { MenuManager::Instance()->OpenPlay(level); };
  ProcessManager::Instance().InsertRegister(ProcessType::OpenPlay, open, nullptr, false, true);
}

// ----- paying

bool ActivityLevelMapModule::GetLevelReward(IconWin& win, const ItemPackage& package, Action afterGet) {
  IconWin paid = std::exchange(win, IconWin::None);
  if (paid != IconWin::None && package.GetItemCount() > 0) {
    ItemPackage flying = extraFlyMethod ? package : Rewards::Credit(package).items;
    int level = CommonModel::Instance().OpenLevel();
    std::string process = activityName + "GetItem";
    auto fly = [=, self = Ref(this)] {
      if (!self) return false;
      self->Fly(flying, level, [afterGet, end = ProcessManager::Instance().EndOf(process)] {
        end();
        if (afterGet) afterGet();
      });
      return true;
    };
    ProcessManager::Instance().Register(process, fly, kGetItemPriority);
  }
  return paid != IconWin::AfterClearing;
}

void ActivityLevelMapModule::Fly(const ItemPackage& package, int fromLevel, const Action& done) {
  SubItemData shown = package.GetFirstItem();
  Object& slot = *LevelIcon::Make(*MenuManager::Instance()->PopupParent(), shown).object;
  if (MapLevel* button = LevelsMap::Instance()->GetTargetLevel(fromLevel)) slot.SetPosition(button->object->Position());
  if (extraFlyMethod) return extraFlyMethod(package, slot, done);
  RewardManager::Instance().RewardItemsHandle(package, {{shown.type, Ref(&slot)}}, kBeforeFlight, done);
}

#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/weeklytrial/WeekEndDungeonManager.h"
#include "events/weeklytrial/panels/DungeonWinPanel.h"
#include "events/weeklytrial/panels/WeekEndDungeonMap.h"
#include "events/weeklytrial/panels/WeekEndDungeonMapPanel.h"
#include "events/weeklytrial/panels/WeekEndDungeonTipsPanel.h"
#include "events/weeklytrial/panels/WeekEndGems.h"
#include "events/weeklytrial/rules/WeekEndModel.h"
#include "program/Subsystems.h"

void RegisterWeeklytrial(TypeRegistry& types) {
  types.Add<WeekEndDungeonManager>();
  types.Add<WeekEndDungeonMapPanel>();
  types.Add<WeekEndDungeonMap>();
  types.Add<WeekEndDungeonTipsPanel>();
  types.Add<WeekEndGems>();
  types.Add<DungeonWinPanel>();
  Activities::Add({.name = WeekEndModel::kEvent,
                   .saves = {"WeekEndDungeonLevelFlag", "WeekEndDungeonNeedGetChestFlag", "WeekEndDungeonMapTips",
                             "WeekEndDungeon_isHasShowCompletePanel", "RecordWeekEndDungeonLevel",
                             "WeekEndModel_IsFistEnterWeekEnd"},
                   .lasting = {"WeekEndDungeonGuideHasSeen"}});
  PlayMode::ended.Answer(WeekEndModel::CountLevel);
}

#include "activities/levelicons/RegisterLevelIcons.h"

#include "activities/frame/ActivityManager.h"
#include "activities/levelicons/ActivityRewardModel.h"
#include "activities/levelicons/LevelIcon.h"
#include "activities/levelicons/MapConflictActivity.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/store/Preferences.h"
#include "level/road/AnimationManager.h"
#include "level/road/results/CommonMenuWin.h"
#include "level/road/results/LostItems.h"
#include "level/road/results/MenuComplete.h"
#include "level/road/results/WinQuestions.h"
#include "level/road/start/LevelEntry.h"
#include "level/road/start/MenuPlayHooks.h"
#include "map/MapFeatures.h"

namespace {

std::optional<SubItemData> OfferedReward() {
  SubItemData reward = ActivityRewardModel::Instance().GetActivityReward();
  return reward.num > 0 ? std::optional(reward) : std::nullopt;
}

void ShowWinLine(MenuComplete& screen) {
  auto [item, count] = ActivityRewardModel::Instance().GetWinLineReward();
  if (count <= 0) return;
  bool wasDoubled = ActivityRewardModel::IsFirstPassLevel(item) > 1;
  screen.commonMenuWin->Init(false, true, wasDoubled, 0, count, 1, item, nullptr);
}

}  // namespace

void RegisterLevelIcons(TypeRegistry& types) {
  types.Add<LevelIcon>();
  MenuPlayHooks::activityReward.Answer(OfferedReward);
  LevelEntry::hasIcon.Answer([](int level) {
    ActivityManager* events = ActivityManager::Instance();
    return events && events->AnyRunning([level](TimedActivity& event) {
      auto* withIcons = dynamic_cast<LevelIconActivity*>(&event);
      return withIcons && withIcons->Marks(level);
    });
  });
  MenuPlayHooks::hasFirstReward.Answer(ActivityRewardModel::HasFirstReward);
  LostItems::eventItems.Answer([] { return ActivityRewardModel::Instance().GetAllReward(); });
  WinQuestions::opened.Answer(ShowWinLine);
  AnimationManager::leavingForMap.Answer([] { ActivityRewardModel::Instance().ClearRewardData(); });
  // Left by a kill on the win screen, it would cost the next level its double.
  MapFeatures::blockMapActions.Answer([] { Preferences::Delete("NoFirstPassLevelActivity"); });
}

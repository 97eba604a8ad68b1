#include "activities/tasks/TaskInfoManager.h"

#include <algorithm>

#include "activities/tasks/RecordManager.h"
#include "activities/tasks/TaskSystem.h"
#include "content/remote/ConfigManager.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/MenuPlayHooks.h"
#include "level/turn/mainscript.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"

namespace {

constexpr int kHardPassRate = 3, kHeroicPassRate = 5;

bool CountsAnyLevel() { return PlayMode::Played().countsFor == PlayMode::CountsFor::All && !PlayMode::IsInDungeon(); }

int ByDifficulty(LevelDifficult difficulty, int hard, int heroic) {
  return difficulty == LevelDifficult::HARD ? hard : difficulty == LevelDifficult::HEROIC ? heroic : 1;
}

int TemporaryRate() {
  return ByDifficulty(LevelData::GetDifficult(), TaskInfoManager::hardLevelRate.Get(),
                      TaskInfoManager::heroicLevelRate.Get());
}

int RateOf(TaskTarget target) {
  if (target != TaskTarget::PassLevel) return TemporaryRate();
  return PlayMode::Played().difficultyCounts ? TaskInfoManager::PassRate(LevelData::GetDifficult()) : 1;
}

}  // namespace

int TaskInfoManager::PassRate(LevelDifficult difficulty) {
  return ByDifficulty(difficulty, kHardPassRate, kHeroicPassRate);
}

// ----- which levels count

bool TaskInfoManager::CanGetTaskProgress() {
  using namespace LevelNotes;
  if (PlayMode::Played().countsFor == PlayMode::CountsFor::Owner) return false;
  return isNewest.Get() || isNewestOfDungeon.Get() || carriesIcon.Get() || CountsAnyLevel();
}

bool TaskInfoManager::IsNowLevelCanGetTask() {
  if (auto dungeon = PlayMode::dungeon()) {
    LevelsMap* map = LevelsMap::Instance();
    MapLevel* newest = map ? map->GetNewestLevel() : nullptr;
    return newest && Preferences::GetInt(dungeon->name + "OpenLevel") == newest->Number;
  }
  bool counts = LevelsMap::IsGameCleared() ? LevelNotes::carriesIcon.Get()
                                           : CommonModel::Instance().OpenLevel() == LevelsMap::NowLevel();
  return counts || CountsAnyLevel();
}

// ----- counting

void TaskInfoManager::AddTaskTargetNum(TaskTarget target, int amount) {
  auto found = std::ranges::find(taskTargetNumDic, target, &Counter::target);
  if (found == taskTargetNumDic.end()) return taskTargetNumDic.push_back({target, amount});
  found->count += amount;
}

int TaskInfoManager::GetTaskTargetCurrentNum(TaskTarget target) const {
  auto found = std::ranges::find(taskTargetNumDic, target, &Counter::target);
  return found == taskTargetNumDic.end() ? 0 : found->count;
}

int TaskInfoManager::GetWillReachNum(TaskTarget target) const {
  if (target == TaskTarget::PassLevel || target == TaskTarget::ChristmasPass_PassLevel) return 1;
  return target == TaskTarget::GetLevelStar ? mainscript::Instance()->stars : GetTaskTargetCurrentNum(target);
}

std::optional<TaskArgs> TaskInfoManager::GetNowLevelCanFillTargets() const {
  auto target = CanGetTaskProgress() ? TaskSystem::Instance()->GetLastCanGetTaskInfo() : std::nullopt;
  if (!target || GetWillReachNum(*target) <= 0) return std::nullopt;
  return TaskArgs{0, *target, GetWillReachNum(*target)};
}

// ----- handing on

void TaskInfoManager::DispatchCheckTaskMessage() {
  const PlayMode::Level& level = PlayMode::Played();
  bool isOwners = level.countsFor == PlayMode::CountsFor::Owner;
  if (!isOwners && !CanGetTaskProgress()) return;
  Preferences::Together together;
  for (auto [target, count] : std::exchange(taskTargetNumDic, {})) {
    if (count <= 0) continue;
    int amount = count * RateOf(target);
    if (!isOwners) RecordManager::Instance().GetDataFromTaskInfoManager(target, amount);
    TaskSystem::Instance()->CheckTaskProcess({0, target, amount}, isOwners ? level.owner : "");
  }
}

void TaskInfoManager::DispatchCheckTaskMessage(const std::vector<TaskTarget>& targets) {
  LogInfo("dispatch check part task message!!!");
  if (!taskCheckEvent) return;
  for (auto [target, count] : std::vector(taskTargetNumDic)) {
    if (count > 0 && std::ranges::count(targets, target) > 0)
      taskCheckEvent->value.Invoke({0, target, count * TemporaryRate()});
  }
}

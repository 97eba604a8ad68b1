// What a level's counts come to when it is won.
#include <gtest/gtest.h>

#include "activities/tasks/RecordManager.h"
#include "activities/tasks/TaskInfoManager.h"
#include "activities/tasks/TaskSystem.h"
#include "foundation/player/GameInfoManager.h"
#include "gameplay/GameEvent.h"
#include "gameplay/tests/support/LevelBench.h"
#include "gameplay/tests/support/SmallLevel.h"

namespace {

constexpr int kId = 500;

TEST(LevelCounts, AHardNewestLevelCountsMoreAndAnOldOneNotAtAll) {
  struct Case {
    bool isNewest;
    int eventRate, pops, wins;
  };
  for (const Case& one : {Case{true, 1, 120, 3}, Case{true, 3, 360, 3}, Case{false, 3, 0, 0}}) {
    LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n", {.difficulty = 1}));
    TaskSystem& engine = *TaskSystem::Instance();
    TaskSystem::ClearTargetIdSaveData(kId);
    engine.AcceptTask(kId, {{TaskTarget::DestroyBall, 1000}, {TaskTarget::PassLevel, 1000}});
    int recorded = 0;
    RecordManager::Instance().AddEventListener([&](int count, int) { recorded += count; }, {RecordType::DestroyBall});
    GameInfoManager::Instance().AddGameTempData("IsMapNewestLevel", one.isNewest);
    GameInfoManager::Instance().AddGameTempData("HardLevelTaskTargetGetRate", one.eventRate);
    TaskInfoManager::Instance()->AddTaskTargetNum(TaskTarget::DestroyBall, 120);
    TaskInfoManager::Instance()->AddTaskTargetNum(TaskTarget::PassLevel, 1);
    EXPECT_EQ(TaskInfoManager::Instance()->GetNowLevelCanFillTargets().has_value(), one.isNewest);

    GameEvent::Instance()->SetGameStatus(GameState::WinMenu);
    level.Step(5);
    EXPECT_EQ(recorded, one.pops);
    EXPECT_EQ(engine.GetTaskProgress(kId, 0), one.pops);
    EXPECT_EQ(engine.GetTaskProgress(kId, 1), one.wins);
  }
}

TEST(LevelCounts, APartOfThemIsToldAndStays) {
  LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n"));
  TaskInfoManager& counts = *TaskInfoManager::Instance();
  std::vector<int> told;
  counts.taskCheckEvent->value.AddListener([&](const TaskArgs& args) { told.push_back(args.amount); });
  counts.AddTaskTargetNum(TaskTarget::DestroyBall, 12);
  counts.AddTaskTargetNum(TaskTarget::FallBall, 7);
  counts.DispatchCheckTaskMessage({TaskTarget::FallBall, TaskTarget::LeftBall});
  EXPECT_EQ(told, std::vector{7});
  EXPECT_EQ(counts.GetTaskTargetCurrentNum(TaskTarget::FallBall), 7);
}

}  // namespace

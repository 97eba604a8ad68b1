// What a level's counts come to when it is won.
#include <gtest/gtest.h>

#include "activities/tasks/RecordManager.h"
#include "activities/tasks/TaskInfoManager.h"
#include "activities/tasks/TaskSystem.h"
#include "level/plan/GameEvent.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/LostItems.h"
#include "level/road/start/LevelEntry.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"

namespace {

constexpr int kId = 500;
const std::vector<TaskConditions> kTask{
    {TaskTarget::DestroyBall, 1000}, {TaskTarget::PassLevel, 1000}, {TaskTarget::FallBall, 1000}};

TEST(LevelCounts, AHardNewestLevelCountsMoreAndAnOldOneNotAtAll) {
  struct Case {
    bool isNewest;
    int eventRate, pops, wins, falls;
  };
  for (const Case& one : {Case{true, 1, 120, 3, 11}, Case{true, 3, 360, 3, 33}, Case{false, 3, 0, 0, 0}}) {
    LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n", {.difficulty = 1}));
    TaskSystem::ClearTargetIdSaveData(kId);
    TaskSystem::Instance()->AcceptTask(kId, kTask);
    int recorded = 0;
    RecordManager::Instance().AddEventListener([&](int count, int) { recorded += count; }, {RecordType::DestroyBall});
    Preferences::SetInt("NowLevel", one.isNewest ? 7 : 8);
    LevelEntry::Open({.number = 7});
    TaskInfoManager::hardLevelRate.Set(one.eventRate);
    TaskInfoManager::Instance()->AddTaskTargetNum(TaskTarget::DestroyBall, 120);
    EXPECT_EQ(TaskInfoManager::Instance()->GetNowLevelCanFillTargets().has_value(), one.isNewest);

    GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
    EXPECT_EQ(recorded, one.pops);
    level.Kill("Null");  // all is in the win's own save
    TaskSystem::Instance()->AcceptTask(kId, kTask);
    EXPECT_EQ(TaskSystem::Instance()->GetTaskProgress(kId, 0), one.pops);
    EXPECT_EQ(TaskSystem::Instance()->GetTaskProgress(kId, 1), one.wins);
    EXPECT_EQ(TaskSystem::Instance()->GetTaskProgress(kId, 2), one.falls) << "the board drops in the ceremony";
  }
}

TEST(LevelCounts, AReplayMayCountForOneEventsTasksAlone) {
  constexpr int kOthers = 501;
  LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n"));
  TaskSystem& engine = *TaskSystem::Instance();
  for (int id : {kId, kOthers}) engine.AcceptTask(id, kTask);
  engine.taskRecordDic[kId] = "Town";
  Preferences::SetInt("NowLevel", 8);
  LevelEntry::Open({.number = 7});
  auto town = TaskInfoManager::alsoCountsFor.Pretend([](const PlayMode::Level&) { return "Town"; });
  std::vector<RecordType> records;
  RecordManager::Instance().recordUpdateEvent.Add([&](RecordType type, int, int) { records.push_back(type); });
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  EXPECT_EQ(engine.GetTaskProgress(kId, 1), 1);
  EXPECT_EQ(engine.GetTaskProgress(kOthers, 1), 0);
  EXPECT_EQ(std::ranges::count(records, RecordType::LEVEL_PASS), 1) << "a won level is one for who counts those";
  EXPECT_EQ(std::ranges::count(records, RecordType::FallBall), 0);
}

TEST(LevelCounts, WhatGivingUpWouldLoseIsToldForThePassAndForAnEventApart) {
  LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n"));
  TaskSystem& engine = *TaskSystem::Instance();
  TaskData ofEvent{{.taskID = kId, .taskConditions = {{TaskTarget::DestroyBall, 50}}}};
  ofEvent.taskIcon = TotalItemType::Gingersnap;
  engine.AcceptTask(ofEvent);  // first of all
  engine.taskRecordDic[kId] = "Tree";
  Preferences::SetInt("NowLevel", 7);
  LevelEntry::Open({.number = 7});
  TaskInfoManager::Instance()->AddTaskTargetNum(TaskTarget::DestroyBall, 12);
  EXPECT_EQ(LostItems::OfEvents().GetItemNum(TotalItemType::Gingersnap), 12);
  EXPECT_FALSE(LostItems::passTask());
  engine.AcceptTask(501, {{TaskTarget::PassLevel, 5}});
  ASSERT_TRUE(LostItems::passTask());
  EXPECT_EQ(LostItems::passTask()->type, TaskTarget::PassLevel);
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

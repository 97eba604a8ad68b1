// What the engines count, save and tell.
#include <gtest/gtest.h>

#include "activities/frame/ActivityManager.h"
#include "activities/tasks/ChainButton.h"
#include "activities/tasks/DataModel_Task.h"
#include "activities/tasks/RecordManager.h"
#include "activities/tasks/TaskOnceSystem.h"
#include "activities/tasks/TaskSystem.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "engine/text/Localization.h"
#include "engine/ui/Image.h"
#include "level/plan/PlayMode.h"
#include "ui/kit/bars/BaseFillBar.h"

namespace {

using enum TaskInfoType;
using Numbers = std::vector<int>;
constexpr TaskTarget kPops = TaskTarget::DestroyBall;
constexpr int kId = 500;

TaskSystem& Engine() { return *TaskSystem::Instance(); }
void Accept(TaskInfoType kind) { Engine().AcceptTask(kId, kind, {{kPops, 10}, {kPops, 20}}); }
Numbers Amounts() { return {Engine().GetTaskProgress(kId, 0), Engine().GetTaskProgress(kId, 1)}; }

TEST(StagedTasks, EachKindTakesProgressItsOwnWay) {
  struct Case {
    TaskInfoType kind;
    Numbers after15, after55;
    int reported;
  };
  for (const Case& one : {Case{MultiStage, {10, 15}, {10, 20}, 55}, Case{SinglePhase, {15, 15}, {15, 55}, 55},
                          Case{StagePhase, {10, 5}, {10, 20}, 30}, Case{StoreAble, {15, 15}, {55, 55}, 55}}) {
    SCOPED_TRACE(ToName(one.kind));
    TestBench bench;
    TaskSystem::ClearTargetIdSaveData(kId);
    Accept(one.kind);
    Engine().taskRecordDic[kId] = "Event";
    Engine().CheckTaskProcess({0, kPops, 15});
    Engine().CheckTaskProcess({0, TaskTarget::FallBall, 7});
    EXPECT_EQ(Amounts(), one.after15);
    EXPECT_EQ(Engine().CheckTaskFinish(), one.kind != SinglePhase);
    Engine().CheckTaskProcess({0, kPops, 40});
    EXPECT_EQ(Amounts(), one.after55);
    EXPECT_EQ((*ActivityManager::ActivityItemsSynDic)["Event"], one.reported);
  }
}

TEST(StagedTasks, AStageIsReportedUntilItIsSavedAndOutlivesAKill) {
  struct Owner : ITaskComplete {
    int told = 0;
    void TaskComplete(const TaskArgs&) override { ++told; }
  } owner;
  TestBench bench;
  Accept(StagePhase);
  Engine().RegisterTaskCompleteMethod(kId, &owner);
  int raised = 0;
  Engine().finishTaskEvent->value.AddListener([&](const TaskArgs&) { ++raised; });
  Engine().CheckTaskProcess({0, kPops, 15});
  EXPECT_TRUE(Engine().CheckTaskFinish(kId));
  EXPECT_TRUE(Engine().CheckTaskFinish(kId));
  Engine().UpdateSaveData(kId, true);
  EXPECT_FALSE(Engine().CheckTaskFinish(kId));
  EXPECT_EQ(raised, 2);
  EXPECT_EQ(owner.told, 1);

  bench.Kill("Null");
  EXPECT_EQ(Engine().GetTaskProgress(kId, -1), -1);
  Accept(StagePhase);
  EXPECT_EQ(Engine().GetTaskProgress(kId, -1), 5);
  EXPECT_EQ(Preferences::GetText("TaskInfo_500"), R"({"taskID":500,"infos":[{"taskID":0,"taskTarget":0,"amount":10},)"
                                                  R"({"taskID":1,"taskTarget":0,"amount":5}],"stage":1})");
}

TEST(StagedTasks, LevelsAreMultipliedButNotFillsAndNothingCountsInADungeon) {
  TestBench bench;
  Accept(StoreAble);
  Engine().SetTargetTaskBuff(kId, 1.5, false);
  Engine().CheckTaskProcess({0, kPops, 3});
  Engine().FillAppointTask(kId, 3);
  EXPECT_EQ(Amounts().front(), 4 + 3);
  auto doubled = TaskSystem::taskMul.Pretend([](int) { return 2.f; });
  Engine().CheckTaskProcess({0, kPops, 7});
  EXPECT_EQ(Amounts().front(), 7 + 21);
  auto inDungeon = PlayMode::dungeon.Pretend([] { return PlayMode::Dungeon{"Dungeon"}; });
  Engine().CheckTaskProcess({0, kPops, 7});
  EXPECT_EQ(Amounts().front(), 28);
}

TEST(StagedTasks, ADamagedRecordBeginsAfresh) {
  TestBench bench;
  Preferences::SetText("TaskInfo_500", "{not json");
  Accept(MultiStage);
  Engine().CheckTaskProcess({0, kPops, 3});
  EXPECT_EQ(Amounts(), (Numbers{3, 3}));
  EXPECT_TRUE(bench.TakeError("TaskInfo_500"));
}

// ----- chains

class Chain : public testing::Test {
 protected:
  // Targets 10, 20 and 30, 40, 50; each pays its target in coins.
  Chain() {
    auto rows = [](Numbers targets) {
      std::string text;
      for (int n : targets)
        text += Str(text.empty() ? "[" : ",", R"({"TargetNum":)", n, R"(,"Reward1ID":1008,"Reward1Amount":)", n, "}");
      return text + "]";
    };
    Assets::Put("Task/Chain.data.json", R"([{"TaskId": 501}, {"TaskId": 502}])");
    Assets::Put("Task/TaskDetail_501.data.json", rows({10, 20}));
    Assets::Put("Task/TaskDetail_502.data.json", rows({30, 40, 50}));
    FromJson(R"({"taskDataName": "Chain", "stateStorePrefName": "Now", "lastRewardStatePrefName": "Claimed",
        "nowRewardStatePrefName": "Reached", "formerFillPrefName": "Fill", "hasLastRewardName": "Done"})",
             chain);
    chain.Init();
  }
  // The coins that a panel's bar offers until it rests.
  Numbers FillBar() {
    Object* made = Instantiate(Assets::Load<Template>("UI/Bar"));
    auto& bar = made->Add<MultiFillBar>();
    bar.targetFillImage = made->Get<BaseFillBar>()->targetFillImage;
    Numbers offered;
    chain.SynTaskFillBar(bar, [&](const ItemPackage& reward, auto goOn, auto claim) {
      offered.push_back(reward.coinNum());
      claim();
      goOn();
    });
    bench.Step(100, 0.1);
    return offered;
  }

  TestBench bench;
  DataModel_Task chain;
};

TEST_F(Chain, IsWalkedToItsEndAndOffersEachRewardOnce) {
  chain.FillNowTask(30);
  EXPECT_EQ(Preferences::GetInt("Reached"), 100);
  EXPECT_EQ(Engine().GetTaskProgress(501, 0), -1);
  chain.FillNowTask(12);
  EXPECT_EQ(chain.GetTaskMiddlePassedStages(), (Numbers{10, 20, 30}));
  EXPECT_EQ(chain.needFillTaskNum(), 42);
  EXPECT_EQ(FillBar(), (Numbers{10, 20}));
  EXPECT_EQ(chain.formerFill(), 12);
  EXPECT_FLOAT_EQ(chain.GetNowTaskCompletePercent(true), 0.5);
  EXPECT_EQ(FillBar(), Numbers{});

  chain.FillNowTask(999);
  EXPECT_TRUE(chain.isComplete());
  EXPECT_EQ(Preferences::GetInt("Reached"), 102);
  EXPECT_EQ(FillBar(), (Numbers{30, 40, 50}));
  EXPECT_TRUE(chain.isTotalComplete());
  EXPECT_EQ(chain.GetNowTaskCompleteNum(), 5);
  EXPECT_EQ(chain.GetNextReward(true)->coinNum(), 50);

  chain.ClearOldData();
  chain.Init();
  EXPECT_EQ(Engine().GetTaskProgress(501, 0), 0);
  EXPECT_FALSE(chain.needPlayFullFill());
}

TEST_F(Chain, ASingleBarOffersOneRewardAtATime) {
  auto& bar = *Instantiate(Assets::Load<Template>("UI/Bar"))->Get<BaseFillBar>();
  Numbers offered;
  auto fill = [&] {
    bool offers = chain.OneStepTaskFillBar(bar, [&](const ItemPackage& reward, auto, auto claim) {
      offered.push_back(reward.coinNum());
      claim();
    });
    bench.Step(50, 0.1);
    return offers;
  };
  chain.FillNowTask(4);
  EXPECT_FALSE(fill());
  EXPECT_EQ(chain.formerFill(), 4);
  chain.FillNowTask(26);
  chain.FillNowTask(120);
  for (size_t step = 1; step <= 5; ++step) {
    EXPECT_TRUE(fill());
    EXPECT_EQ(offered.size(), step);
  }
  EXPECT_FALSE(fill());
  EXPECT_EQ(offered, (Numbers{10, 20, 30, 40, 50}));
}

TEST_F(Chain, TheRingOfItsButtonFillsWithEachStageOfTheTask) {
  auto& button = *Instantiate(Assets::Load<Template>("Tasks/ChainButton"))->Get<ChainButton>();
  chain.FillNowTask(15);
  button.Show(chain, 0);
  EXPECT_FLOAT_EQ(button.ring->fillAmount, 0.5);
  chain.FillNowTask(15);
  button.Show(chain, 15);
  EXPECT_FLOAT_EQ(button.ring->fillAmount, 0.5) << "what has filled it is on its way";
}

// ----- one-shot tasks

void Raise(RecordType record, int count = 1) {
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {record, count});
}
int Amount(int id) { return TaskOnceSystem::GetTaskById(id)->nowAmount(); }

TEST(OnceTasks, AllOpenOnesCountUntilOneLeavesASurplus) {
  TestBench bench;
  TaskOnceSystem& engine = TaskOnceSystem::Instance();
  constexpr int kTwoBoosters = 3004, kSixBoosters = 6005;
  ASSERT_TRUE(engine.RegisterTask(kTwoBoosters) && engine.RegisterTask(kSixBoosters));
  EXPECT_FALSE(engine.RegisterTask(kTwoBoosters));
  Numbers told;
  engine.taskCompleteEvent.Add([&](int id) { told.push_back(Amount(id)); });
  Raise(RecordType::USE_BOOST);
  Raise(RecordType::USE_BOOST, 3);
  EXPECT_EQ((Numbers{Amount(kTwoBoosters), Amount(kSixBoosters)}), (Numbers{2, 3}));
  engine.SetTargetTaskBuff(kSixBoosters, 2.4f, false);
  Raise(RecordType::USE_BOOST);  // rounds to what is needed, but falls short
  EXPECT_EQ(told, Numbers{2});
  Raise(RecordType::USE_BOOST);
  EXPECT_EQ(told, (Numbers{2, 6}));
}

TEST(OnceTasks, EveryKindOfTheTableHasItsTextAndPicture) {
  TestBench bench;
  for (const TaskOnceData& task : TaskOnceSystem::GetTasksWithContain("")) {
    EXPECT_TRUE(RecordManager::GetSpriteIcon_New(task.taskTarget)) << task.taskID;
    std::string term = RecordManager::GetI2Term(task.taskTarget);
    EXPECT_TRUE(Localization::HasTerm(term)) << task.taskID;
    bool hasNumber = Localization::Translate(term).find("targetNum") != std::string::npos;
    EXPECT_FALSE(hasNumber && task.targetAmount == 1) << task.taskID << ": its text knows the plural only";
  }
}

}  // namespace

// An event whose levels count for a chain of tasks, from its first level to what it still owes at its end.
#include "activities/tasks/ChainEvent.h"

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/tasks/TaskChainBar.h"
#include "activities/tasks/TaskOnceSystem.h"
#include "activities/tasks/TaskSystem.h"
#include "activities/tests/support/EventDays.h"
#include "engine/objects/Template.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/ui/AlphaGroup.h"
#include "map/tests/support/MapTest.h"
#include "ui/kit/bars/BaseFillBar.h"

class BridgeWorks : public ChainEvent<BridgeWorks> {
 public:
  static inline float factor = 1;
  float Factor() override { return factor; }
};

namespace {

constexpr const char* kRows = "LabourDayTaskData";
const DateTime kFirstDay(2031, 3, 3), kLastDay(2031, 3, 9);

class ChainEvents : public MapTest {
 protected:
  ChainEvents() {
    TypeRegistry::Get().Add<BridgeWorks>();
    Activities::Add({.name = "BridgeWorks", .saves = {"Bridge_*"}});
    Activities::RunOnly({"BridgeWorks"});
    PutTemplate();
    SetEventDays("BridgeWorks", kFirstDay, kLastDay);
    Preferences::SetInt("GuideAndUserLogin", 1);
    BridgeWorks::factor = 1;
  }
  ~ChainEvents() override { Activities::Remove("BridgeWorks"); }

  static void PutTemplate() {
    Assets::Put("Activities/BridgeWorks.json", R"({
      "BridgeWorks": {
        "activityName": "BridgeWorks",
        "chain": {"belongModel": "LabourDayTaskData", "stateStorePrefName": "Bridge_Now",
          "lastRewardStatePrefName": "Bridge_Claimed", "nowRewardStatePrefName": "Bridge_Reached",
          "formerFillPrefName": "Bridge_Fill", "hasLastRewardName": "Bridge_Done"},
        "UIPanels": [{"uiName": "Button", "panelPosition": "LEFT_UP", "needMountUI": "UI/MapButton"}]
      },
      "TimeLaunchCondition": {"basicLevelLimited": 20}
    })");
  }
  void EnterMap(DateTime now, int newestLevel = 40) {
    Calendar::SetNow(now);
    Preferences::SetInt("NowLevel", newestLevel);
    bench.Restart("Null");
    PutTemplate();
    Scenes::Load("map");
    ASSERT_TRUE(ComesToRest());
  }
  static const std::vector<TaskData>& Tasks() { return BridgeWorks::instance()->chain.GetAllTask(); }
  static int Target(size_t task) { return Tasks()[task].taskConditions[0].targetAmount; }
  // As a won level does.
  static void Count(size_t task, int amount) {
    TaskSystem::Instance()->CheckTaskProcess({0, Tasks()[task].taskConditions[0].taskTarget, amount});
  }
};

TEST_F(ChainEvents, HandTheSurplusOnAndCountEachUnitByTheDay) {
  EnterMap(kFirstDay.AddHours(12));
  ASSERT_EQ(Tasks().size(), TaskOnceSystem::GetTasksWithBelong(kRows).size());
  Count(0, Target(0) + 3);
  EnterMap(kFirstDay.AddHours(13));
  EXPECT_EQ(TaskSystem::Instance()->GetTaskProgress(Tasks()[1].taskID, 0), 3);
  EXPECT_EQ(BridgeWorks::instance()->CountOnButton(), 1);

  BridgeWorks::factor = 2;
  EnterMap(kFirstDay.AddHours(14));
  EnterMap(kFirstDay.AddHours(15));
  Count(1, 5);
  EXPECT_EQ(TaskSystem::Instance()->GetTaskProgress(Tasks()[1].taskID, 0), 13) << "doubled, however often he comes";
}

TEST_F(ChainEvents, ASurplusFliesOnceThoughTwoTasksCountIt) {
  EnterMap(kFirstDay.AddHours(12));
  int won = Target(0) + 3;
  Scenes::Load("Null");
  bench.Step();
  TaskSystem::Instance()->CheckTaskProcess(
      {0, TaskOnceSystem::RecordTypeTrans(TaskOnceSystem::GetTasksWithBelong(kRows)[0].taskTarget), won});
  Scenes::Load("map");
  ASSERT_TRUE(bench.StepUntil([] { return BridgeWorks::instance() != nullptr; }, 10));
  EXPECT_EQ(TaskSystem::Instance()->GetTaskProgress(Tasks()[1].taskID, 0), 3);
  EXPECT_EQ(BridgeWorks::instance()->onItsWay, won);
  EXPECT_EQ((*ActivityManager::ActivityItemsSynDic)["BridgeWorks"], won);
  ASSERT_TRUE(ComesToRest());
  EXPECT_TRUE(bench.StepUntil([] { return BridgeWorks::instance()->onItsWay == 0; }, 5));
}

TEST_F(ChainEvents, PromiseNoPrizeForWhatATaskCounts) {
  constexpr int kHeroic = 40, kEasy = 41;
  for (int level : {kHeroic, kEasy}) {
    EnterMap(kFirstDay.AddHours(12), level);
    MenuManager::Instance()->OpenPlay(level);
    ASSERT_EQ(OfferedLevel(), level);
    EXPECT_TRUE(bench.See(level == kHeroic ? "Play_Reward_Task_Coins" : "Play_Reward_Task"));
    EXPECT_FALSE(bench.Shows("x1"));
  }
}

TEST_F(ChainEvents, TheirBarPaysAndGoesOnByItself) {
  EnterMap(kFirstDay.AddHours(12));
  Count(0, Target(0) + Target(1) + 7);
  EnterMap(kFirstDay.AddHours(13));
  Object* made = Instantiate(Assets::Load<Template>("Tasks/ChainBar"), MenuManager::Instance()->PopupParent());
  TaskChainBar& bar = *made->Get<TaskChainBar>();
  int prizes = 0, rests = 0;
  bar.givePrize = [&](const ItemPackage& prize, auto claim, auto goOn) {
    EXPECT_GT(prize.GetItemCount(), 0);
    ++prizes;
    claim();
    goOn();
  };
  bar.rests = [&] { ++rests; };
  AlphaGroup& page = made->GetOrAdd<AlphaGroup>();
  page.interactive = false;  // as on a panel that is closing
  bar.Play(BridgeWorks::instance()->chain);
  bench.Step(50, 0.1);
  EXPECT_EQ(prizes + rests, 0);
  page.interactive = true;
  bar.Play(BridgeWorks::instance()->chain);
  bench.Step(100, 0.1);
  EXPECT_EQ(prizes, 2);
  EXPECT_EQ(rests, 1);
  EXPECT_EQ(bar.bar->targetFillText->content, Str("7 / ", Target(2)));
}

TEST_F(ChainEvents, PayWhatWasEarnedHoweverLateHeReturns) {
  EnterMap(kFirstDay.AddHours(12));
  int coins = InitScript::Gems(), owed = 0;
  for (size_t task : {0, 1}) owed += ItemPackage(Tasks()[task].taskRewards[0].rewards).coinNum();
  Count(0, Target(0) + Target(1));
  for (int visit : {1, 2}) {
    EnterMap(kLastDay.AddDays(60 + visit));
    EXPECT_EQ(InitScript::Gems(), coins + owed);
  }
  EXPECT_FALSE(Preferences::Has("Bridge_Reached"));
}

}  // namespace

#include "activities/frame/Activities.h"
#include "activities/tasks/TaskSystem.h"
#include "activities/tests/support/EventDays.h"
#include "engine/time/Calendar.h"
#include "events/valentine/older/ValentineActivityFactory.h"
#include "events/valentine/older/ValentineTaskManager.h"
#include "map/tests/support/MapTest.h"

namespace {

const DateTime kFirstDay(2031, 2, 5);

class OlderValentine : public MapTest {
 protected:
  void Enter(int level, double day) {
    Activities::RunOnly({"Valentine", "TreasureDig"});
    SetEventDays("Valentine", kFirstDay, kFirstDay.AddDays(13));
    Preferences::SetInt("GuideAndUserLogin", 1);
    Calendar::SetNow(kFirstDay.AddDays(day));
    StartAt(level);
    Object::Create("Factory")->Add<ValentineActivityFactory>();
    bench.Step(3);
  }
};

TEST_F(OlderValentine, ItsButtonIsLockedForWhoIsNotThereYet) {
  Enter(25, 1);
  EXPECT_EQ(ValentineActivityFactory::Instance()->state, ValentineActivityFactory::Offline);
  EXPECT_TRUE(bench.Shows("Win LV.38"));
  ASSERT_TRUE(bench.Tap("ValentineActivityEntrance(Clone)"));
  EXPECT_TRUE(bench.See("Event will be unlocked on Level X"));
  EXPECT_FALSE(bench.CanTap("ValentineShopPackageEntrance(Clone)"));
  Enter(25, 20);
  EXPECT_EQ(ValentineActivityFactory::Instance()->state, ValentineActivityFactory::Close);
}

TEST_F(OlderValentine, ItsTasksGoByTheChocolate) {
  Activities::RunOnly({});
  StartAt(40);
  auto& tasks = Object::Create("Tasks")->Add<ValentineTaskManager>();
  tasks.tasksList = {{ValentineTaskType::Chocolate1, {9301, 9302}}, {ValentineTaskType::Chocolate2, {}}};
  ValentineStates states;
  states.RegisterValentineStateChild(tasks);
  states.CheckActivityState();
  EXPECT_TRUE(TaskSystem::Instance()->GetNowTaskByID(9301));
  EXPECT_EQ(ValentineTaskManager::GetCurrentTaskInfo()->taskID, 9301);
  EXPECT_EQ(tasks.ScreeningTask(ValentineTaskType::Chocolate2), 0);
  EXPECT_TRUE(bench.TakeError("task is empty"));
  Preferences::SetInt("Valentine_CurrentTaskType", 10);
  tasks.AcceptTask();
  EXPECT_FALSE(ValentineTaskManager::GetCurrentTaskInfo());
}

}  // namespace

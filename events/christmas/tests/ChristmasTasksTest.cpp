// The workshop: the bells' task, the wreath's free spin, and a year that begins clean.
#include "activities/frame/ActivityManager.h"
#include "activities/tests/support/EventTest.h"
#include "events/christmas/tasks/ChristmasActivityCore.h"
#include "events/christmas/tasks/ChristmasTaskManager.h"

namespace {

const DateTime kFirstDay(2031, 11, 24);

class ChristmasTasks : public EventTest {
 protected:
  ChristmasTasks() : EventTest("ChristmasActivity2020", kFirstDay, 14, 30) {
    Preferences::SetInt("Guide_ChristmasActivityMainPanel_Button", 3);
  }
  static ChristmasActivityCore* Event() { return ChristmasActivityCore::instance(); }
  static void FillUpTo(ChristmasTaskType type) {
    while (ChristmasTaskManager::GetCurrentTaskType() < type) Event()->ConsoleFill(true);
  }
};

TEST_F(ChristmasTasks, TheBellsTaskIsChosenAsItBeginsAndStays) {
  EnterMap(1);
  EXPECT_EQ(Event()->GetIconType(), TotalItemType::Gingersnap);
  FillUpTo(ChristmasTaskType::SnowflakeTask);
  Preferences::SetInt("ChristmasTasks_Claimed", 200);
  Preferences::SetInt("NowLevel", LevelsMap::LEVEL_NUM() + 1);
  EnterMap(1.1);
  FillUpTo(ChristmasTaskType::BellTask);
  EXPECT_EQ(Event()->chain.GetCurrentTask().taskID, 1007) << "he has won all levels";
  Preferences::SetInt("ChristmasTasks_Claimed", 300);
  Preferences::SetInt("NowLevel", 30);
  EnterMap(1.2);
  EXPECT_EQ(Event()->chain.GetCurrentTask().taskID, 1007);
}

TEST_F(ChristmasTasks, TheFinishedWreathBringsAFreeSpinAndIsOverWhenThatIsTaken) {
  EnterMap(1);
  FillUpTo(ChristmasTaskType::Finish);
  Preferences::SetInt("ChristmasTasks_Claimed", 500);
  Start(1.1);
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Turntable/Spin"); }, 40)) << bench.Listing();
  EXPECT_EQ(Preferences::GetInt("Christmas2020FinishAllTasks"), 1);
  ASSERT_TRUE(bench.Tap("Turntable/Spin"));
  EXPECT_EQ(Preferences::GetInt("Christmas2020FinishAllTasks"), 2);
  EnterMap(1.2);
  EXPECT_EQ(Event(), nullptr);

  SetEventDays("ChristmasActivity2020", kFirstDay.AddDays(366), kFirstDay.AddDays(379));
  Start(367);
  ASSERT_TRUE(bench.See("ChristmasActivity2020_Welcome"));
  EXPECT_EQ(ChristmasTaskManager::GetCurrentTaskType(), ChristmasTaskType::GingersnapTask);
}

}  // namespace

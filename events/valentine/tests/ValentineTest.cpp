// Filling the box by real taps: chests pay stage after stage, a kill between two of them loses and doubles nothing, and
// the last prize comes once.
#include "activities/tasks/TaskInfoManager.h"
#include "activities/tests/support/EventTest.h"
#include "events/valentine/ValentineActivity.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/LevelEntry.h"
#include "level/road/start/MenuPlayHooks.h"

namespace {

const DateTime kFirstDay(2031, 2, 5);

class Valentine : public EventTest {
 protected:
  Valentine() : EventTest("Valentine", kFirstDay, 14, 40) {
    for (const char* seen : {"Guide_ValentineActivityMainPanel_Button", "Valentine_OpenTime"})
      Preferences::SetInt(seen, 1);
  }
  static const DataModel_Task& Chain() { return ValentineActivity::instance()->chain; }
  static int StageCoins(int stages) {
    int coins = 0;
    for (const TaskData& task : Chain().GetAllTask()) {
      for (const TaskRewards& reward : task.taskRewards)
        if (stages-- > 0) coins += reward.rewards.front().num;
    }
    return coins;
  }
  static void Fill(int stages) {
    for (int i = 0; i < stages; ++i) ValentineActivity::instance()->ConsoleFill(false);
  }
};

TEST_F(Valentine, ALetterLeadsToThePageWhichShowsThePrizeAndThenTheBar) {
  for (const char* seen :
       {"IsGetUpdateReward_Valentine", "Guide_ValentineActivityMainPanel_Button", "Valentine_OpenTime"})
    Preferences::Delete(seen);
  Calendar::SetNow(kFirstDay.AddDays(1));
  Preferences::Save();
  bench.Kill("map");
  ASSERT_TRUE(bench.See("Valentine_Letter", 20));
  bench.Back();
  EXPECT_TRUE(bench.Shows("Valentine_Letter")) << "not before he could read it";
  bench.Step(200);
  ASSERT_TRUE(bench.Tap("Words/Close"));
  ASSERT_TRUE(bench.See("Valentine_Welcome", 10));
  ASSERT_TRUE(bench.Tap("PLAY"));
  ASSERT_TRUE(bench.See("Valentine_Prize", 10));
  ASSERT_TRUE(bench.Tap("Claim"));
  ASSERT_TRUE(bench.See("Valentine_Tutorial_2", 10));
  bench.Step(60);
  bench.Tap(Vec2{540, 1400});
  ASSERT_TRUE(bench.Tap("FindMore"));
  EXPECT_EQ(OfferedLevel(), 40);
}

TEST_F(Valentine, ItsReminderComesAtTheFirstReturnOfALaterDay) {
  EnterMap(0.5);
  EnterMap(1.5);
  ComeBackFromWin(39, 3);
  EXPECT_TRUE(bench.See("Event_Reminder"));
}

TEST_F(Valentine, TwoStagesOpenTwoChestsAlsoWithAKillBetweenThem) {
  EnterMap(1);
  int coins = InitScript::Gems(), all = coins + StageCoins(2);
  Fill(2);
  ASSERT_TRUE(bench.Tap("ValentineActivityEntrance"));
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() > coins; }, 20));
  EXPECT_EQ(InitScript::Gems(), coins + StageCoins(1));
  EnterMap(1.1);
  ASSERT_TRUE(bench.Tap("ValentineActivityEntrance"));
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == all; }, 20));
  bench.Step(200);
  EXPECT_FALSE(Chain().needPlayFullFill());
  EnterMap(1.2);
  EXPECT_EQ(InitScript::Gems(), all);
}

TEST_F(Valentine, TheFullBoxBringsItsPrizeOnce) {
  EnterMap(1);
  int coins = InitScript::Gems(), all = coins + StageCoins(27) + 10000;
  Fill(27);
  Preferences::SetInt("Valentine_Claimed", 802);  // all but the last stage were paid
  Preferences::SetInt("Valentine_Fill", 390);
  EnterMap(1.1);
  all -= StageCoins(26);
  ASSERT_TRUE(bench.Tap("ValentineActivityEntrance"));
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Claim"); }, 40));
  bench.Kill("map");
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Claim"); }, 40)) << "owed, it comes by itself";
  ASSERT_TRUE(bench.Tap("Claim"));
  bench.Step(200);
  EXPECT_EQ(InitScript::Gems(), all);
  EnterMap(1.3);
  EXPECT_EQ(InitScript::Gems(), all);
  EXPECT_FALSE(bench.CanTap("Claim"));
  EXPECT_EQ(ValentineActivity::instance()->GetIconCountMethod(), 0) << "no level pays into a full box";
}

TEST_F(Valentine, PaysWhatWasEarnedToWhoStaysAway) {
  EnterMap(1);
  int coins = InitScript::Gems(), all = coins + StageCoins(27) + 10000;
  Fill(27);
  for (int day : {60, 61}) {
    EnterMap(day);
    EXPECT_EQ(InitScript::Gems(), all);
  }
}

TEST_F(Valentine, ALevelPlayedAgainCountsForTheBoxAlone) {
  EnterMap(1);
  for (int level : {3, 40}) {
    LevelEntry::Open({.number = level});
    MenuPlayHooks::openPanelCheck->Raise(1);
    EXPECT_EQ(MenuPlayHooks::TabItem().type, TotalItemType::PopBubbles);
    MenuPlayHooks::startGameCheck->RaiseOnce();
    EXPECT_EQ(TaskInfoManager::CanGetTaskProgress(), level == 40);
    EXPECT_EQ(TaskInfoManager::alsoCountsFor(PlayMode::Played()).value_or(""), level == 3 ? "Valentine" : "");
    EnterMap(1.1);
  }
}

}  // namespace

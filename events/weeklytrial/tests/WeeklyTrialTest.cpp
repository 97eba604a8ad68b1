// A weekend of the trial by real taps: what a level left or lost costs, that each chest comes once, when it ends.
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/OwnLevelsTest.h"
#include "economy/PropsJson.h"
#include "engine/time/Calendar.h"
#include "events/weeklytrial/WeekEndDungeonManager.h"
#include "events/weeklytrial/rules/WeekEndModel.h"
#include "level/plan/PlayMode.h"
#include "level/tests/support/WinCounts.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

const DateTime kSaturday(2027, 1, 2), kMonday(2027, 1, 4), kNextSaturday(2027, 1, 9);
constexpr const char* kFlag = "WeekEndDungeonLevelFlag";

class WeeklyTrial : public OwnLevelsTest {
 protected:
  WeeklyTrial() {
    Activities::RunOnly({WeekEndModel::kEvent});
    Preferences::SetInt("GuideAndUserLogin", 1);
    Preferences::SetInt("NowLevel", 61);
  }
  void Win(int level) {
    PlayOffered(Str("LEVEL ", level));
    End(GameState::WinProccess);
    ASSERT_TRUE(bench.Tap("OK", 30));
    ASSERT_TRUE(IsOnMap());
  }
  static int Won() { return WeekEndModel::LevelFlag(); }
  static int Bombs() { return PropsJson::Count(PropType::BombBallBoost); }
};

TEST(WeekEndModel, TheWeekendSaysWhoseTrialItIsAndWhichLevelsItHas) {
  struct Case {
    DateTime day;
    int index, theme;
  };
  for (auto [day, index, theme] : {Case{{2023, 2, 18}, 1, 2}, Case{{2023, 2, 25}, 2, 3}, Case{{2024, 1, 6}, 47, 3},
                                   Case{{2027, 1, 2}, 203, 3}, Case{{2023, 2, 7}, 2, 3}, Case{{2023, 2, 14}, 1, 2}}) {
    WeekEndModel::Week week = WeekEndModel::WeekOf(day);
    EXPECT_EQ(week.index, index) << day.Text();
    EXPECT_EQ(week.Theme(), theme) << day.Text();
    std::vector<int> levels = week.Levels();
    ASSERT_EQ(levels.size(), 15u);
    for (int place = 0; place < 15; ++place) EXPECT_EQ((levels[place] - 90001) % 15, place);
  }
  EXPECT_EQ(WeekEndModel::WeekOf(kSaturday).Levels(), WeekEndModel::WeekOf(kSaturday.AddDays(1)).Levels());
  EXPECT_NE(WeekEndModel::WeekOf(kSaturday).Levels(), WeekEndModel::WeekOf(kNextSaturday).Levels());
}

TEST_F(WeeklyTrial, ItsNewsLeavesAMapFullOfWindowsAloneButNotWhoTapsForIt) {
  EnterMap(kSaturday.AddHours(10));
  Scenes::Load("map");
  bench.Step();
  for (int i = 0; i < 2; ++i) Panels::NoteCome();
  bench.Step(300);
  EXPECT_FALSE(bench.CanTap("Go"));
  ASSERT_TRUE(TapEntrance(bench, WeekEndModel::kEvent));
  EXPECT_TRUE(bench.StepUntil([this] { return bench.CanTap("Go"); }, 5));
}

TEST_F(WeeklyTrial, PlayOnItsNewsLeadsToThePathBeforeAllElseThatWaits) {
  EnterMap(kSaturday.AddHours(10));
  ASSERT_TRUE(bench.See("Trial of Freyja"));
  ProcessManager::Instance().Register(
      "Popup", [] { return true; }, PopupOrder::kPage);
  ASSERT_TRUE(bench.Tap("Go"));
  EXPECT_TRUE(IsOffered("LEVEL 1"));
}

TEST_F(WeeklyTrial, AfterALostLevelThePathComesBeforeTheInvitationToARace) {
  Activities::RunOnly({"LavaDungeon", WeekEndModel::kEvent});
  EnterMap(kSaturday.AddHours(10));
  ASSERT_TRUE(bench.Tap("Go"));
  PlayOffered("LEVEL 1");
  End(GameState::GameOver);
  ASSERT_TRUE(IsOnMap());
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Body/Play"); }, 20)) << bench.Listing();
  ASSERT_TRUE(bench.Tap("Close"));
  EXPECT_TRUE(bench.See("LavaDungeon_Start", 20));
}

TEST_F(WeeklyTrial, AButtonWithAPlaceBesideTheMapIsPointedAtOnce) {
  EnterMap(kSaturday.AddHours(10));
  ASSERT_TRUE(bench.See("Trial of Freyja"));
  ActivityMapUI& button = *WeekEndDungeonManager::instance()->GetMapButton();
  button.object->Get<MapEntrance>()->place = EntrancePlace::Season;
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Go") && bench.See("Tap here to the Trial of Freyja!"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap(button.object->name));
  EXPECT_TRUE(IsOffered("LEVEL 1"));
}

TEST_F(WeeklyTrial, WinsAreNoneOfTheMap) { EXPECT_EQ(WinCountsOf(WeekEndModel::NextLevel()), "wins"); }

TEST_F(WeeklyTrial, FiveWinsBringAChestAndTheNextBlockBeginsAgainWhenItsLevelIsLeft) {
  EnterMap(kSaturday.AddHours(10));
  ASSERT_TRUE(bench.See("Trial of Freyja"));
  ASSERT_TRUE(bench.Tap("Go"));
  int bombs = Bombs();
  for (int level = 1; level <= 5; ++level) ASSERT_NO_FATAL_FAILURE(Win(level)) << level;
  ASSERT_TRUE(bench.Tap("ClaimBtn", 30));
  EXPECT_EQ(Bombs(), bombs + 1);
  ProcessManager::Instance().InsertRegister("Cards", [] {});
  bench.Step(5 * 60);
  EXPECT_FALSE(bench.Shows("Trial of Freyja II")) << "the cards that were in it are shown first";
  ProcessManager::Instance().SetProcessState("Cards", ProcessState::End);
  ASSERT_TRUE(bench.See("Trial of Freyja II", 20));
  ASSERT_TRUE(bench.Tap("Go"));
  ASSERT_TRUE(bench.Tap("Path/Player", 20));
  Win(1);
  Win(2);
  PlayOffered("LEVEL 3");
  EXPECT_EQ(Won(), 5) << "before it is won";
  ASSERT_TRUE(bench.Tap("Pause"));
  EXPECT_FALSE(bench.CanTap("GameMenuPause/Restart"));
  ASSERT_TRUE(bench.Tap("GameMenuPause/Quit"));
  EXPECT_TRUE(bench.See("WeekEndDungeon_Lose"));
  ASSERT_TRUE(bench.Tap("MenuQuit/Quit"));
  ASSERT_TRUE(IsOnMap());
  ASSERT_TRUE(bench.Tap("Play", 20));
  ASSERT_TRUE(IsOffered("LEVEL 1"));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(ComesToRest());

  InitScript::Instance()->SelectLevel(61);
  PlayOffered("LEVEL 61");
  End(GameState::GameOver);
  EXPECT_TRUE(bench.See("Level_Failed"));
}

TEST_F(WeeklyTrial, TheXLeavesThePathAlsoWhileThePlayerWalksOn) {
  constexpr Vec2 kPagesX{990, 1814};
  EnterMap(kSaturday.AddHours(10));
  ASSERT_TRUE(bench.Tap("Go"));
  int level = 0;
  for (int frames : {30, 120, 180}) {
    SCOPED_TRACE(frames);
    if (level > 0) {
      ASSERT_TRUE(TapEntrance(bench, "WeekEndDungeonButton"));
      ASSERT_TRUE(bench.Tap("Body/Play"));
    }
    ASSERT_NO_FATAL_FAILURE(Win(++level));
    ASSERT_TRUE(bench.See("Trial of Freyja", 20));
    bench.Step(frames);
    bench.Tap(kPagesX);
    EXPECT_TRUE(ComesToRest());
    EXPECT_FALSE(bench.CanTap("PlayButton"));
  }
}

TEST_F(WeeklyTrial, ALevelWonAfterTheWeekendStillPaysAndTheNextWeekendBeginsAnew) {
  EnterMap(kSaturday.AddHours(12));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(ComesToRest());
  Preferences::SetInt(kFlag, 9);
  Preferences::SetText("WeekEndDungeonMapTips", "0,5");
  EnterMap(kMonday.AddMinutes(-2));
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(TapEntrance(bench, "WeekEndDungeonButton"));
  EXPECT_TRUE(IsOffered("LEVEL 5") && bench.Shows("Play_Hard")) << "as the last of each block is";
  PlayOffered("LEVEL 5");
  int lines = PropsJson::Count(PropType::LineEliminationBallBoost);
  Calendar::SetNow(kMonday.AddMinutes(2));
  End(GameState::WinProccess);
  auto paid = [&] { return PropsJson::Count(PropType::LineEliminationBallBoost) - lines; };
  EnterMap(kMonday.AddMinutes(4));
  ASSERT_TRUE(bench.StepUntil([&] { return paid() > 0; }, 20));
  EnterMap(kMonday.AddMinutes(6));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(paid(), 1);
  EXPECT_FALSE(HasEntrance(bench, "WeekEndDungeonButton"));
  EnterMap(kNextSaturday);
  EXPECT_TRUE(bench.See("Trial of Heimdallr", 20));
  EXPECT_EQ(Won(), 0);
}

TEST_F(WeeklyTrial, TheLastChestComesOnceWhereverHeIsKilled) {
  EnterMap(kSaturday.AddHours(12));
  ASSERT_TRUE(bench.Tap("Close"));
  Preferences::SetInt(kFlag, 14);
  Preferences::SetText("WeekEndDungeonMapTips", "0,5,10");
  EnterMap(kSaturday.AddHours(13));
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(TapEntrance(bench, "WeekEndDungeonButton"));
  PlayOffered("LEVEL 5");
  int bombs = Bombs();
  End(GameState::WinProccess);
  EXPECT_EQ(WeekEndModel::WaitingChest(), 3);
  EnterMap(kSaturday.AddHours(14));
  ASSERT_TRUE(bench.See("Amazing! You have beaten the trial of Freyja! Claim your rewards!", 20));
  EnterMap(kSaturday.AddHours(15));
  ASSERT_TRUE(bench.StepUntil([&] { return WeekEndModel::WaitingChest() == 0; }, 20));
  EXPECT_EQ(Bombs(), bombs + 1);
  EnterMap(kSaturday.AddHours(16));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(Bombs(), bombs + 1);
  EXPECT_FALSE(HasEntrance(bench, "WeekEndDungeonButton"));
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  ASSERT_TRUE(bench.See("Finished"));
  ASSERT_TRUE(bench.Tap("ActivityTab_WeekEndDungeon"));
  EXPECT_TRUE(bench.See("WeekEndDungeon_Over"));
}

}  // namespace

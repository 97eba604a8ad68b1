// The football league: its simulation, and a player's way through it by real taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "content/network/NetworkReflect.h"
#include "economy/EventItems.h"
#include "engine/services/Device.h"
#include "engine/text/Localization.h"
#include "engine/text/RightToLeft.h"
#include "engine/time/Calendar.h"
#include "events/worldcup/WorldCupActivity.h"
#include "events/worldcup/rules/WorldCupFan.h"
#include "events/worldcup/rules/WorldCupMatch.h"
#include "events/worldcup/tables/WorldCupTeamTemplateManager.h"
#include "foundation/player/LoginJson.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "shop/Products.h"

namespace {

const DateTime kFirstDay(2031, 6, 26), kLastDay(2031, 7, 19), kEnd = kLastDay.AddDays(1);
constexpr int kEgypt = 12;

ActivityWindow DaysOf(int year) { return ActivityWindow::OfDays({year, 6, 26}, {year, 7, 19}); }

class WorldCup : public MapTest {
 protected:
  WorldCup() {
    Activities::RunOnly({WorldCupActivity::kName});
    SetEventDays(WorldCupActivity::kName, kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", 40);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }
  void Arrive(DateTime now) {
    LoginJson::Instance().Init();
    NetworkReflect::Instance().RecordWorldTime(now);
    Device::Pretend().reachable = true;
    bench.StepUntil([] { return !GameLoading::loadingBlock; }, 20);
    bench.Step(90);
  }
  void Return(DateTime now) {
    Calendar::SetNow(now);
    bench.Restart("map");
    Arrive(now);
  }
  void JoinEgypt() {
    Return(kFirstDay.AddHours(12));
    ASSERT_TRUE(bench.Tap("PLAY"));
    bench.Step(60);
    ASSERT_TRUE(bench.Tap("Flag_Egypt"));
    ASSERT_TRUE(bench.Tap("Join"));
    bench.Step(60);
  }
  static int ChampionOf(int year) {
    return WorldCupMatch(DaysOf(year)).GetTargetTimeData(DaysOf(year).end).front().teamId;
  }
};

TEST_F(WorldCup, TheStandingsFollowFromTheMomentAlone) {
  DateTime start = DaysOf(2031).start;
  WorldCupMatch league(DaysOf(2031));
  EXPECT_EQ(league.TeamAt(1, start.AddDays(-5)).football, league.TeamAt(1, start).football);
  EXPECT_EQ(league.TeamAt(1, kEnd.AddDays(5)).football, league.TeamAt(1, kEnd).football);
  WorldCupData leader = league.GetTargetTimeData(kEnd).front();
  EXPECT_NEAR(leader.person, 33'000, 4'000);
  EXPECT_NE(ChampionOf(2031), ChampionOf(2032));

  std::set<int> leaders;
  for (DateTime day = start; day < kEnd; day = day.AddHours(12))
    leaders.insert(league.GetTargetTimeData(day)[0].teamId);
  EXPECT_GE(leaders.size(), 3U);

  Orbis::Config::WorldCupTeamTemplateManager::Instance().Init(
      {{{.ID = 1, .AParams = {1}, .Bparams = {2}, .Cparams = {1.5}, .Dparams = {10}}}});
  WorldCupData team = WorldCupMatch(DaysOf(2031)).TeamAt(1, start);
  EXPECT_NEAR(team.person, 104'388, 4);
  EXPECT_NEAR(team.football, 469'076, 20);
}

TEST_F(WorldCup, AFanSeesTheTableMoveOnAndKeepsWhatHeScores) {
  ASSERT_NO_FATAL_FAILURE(JoinEgypt());
  EXPECT_EQ(WorldCupFan::JoinedTeam(), kEgypt);
  EXPECT_TRUE(bench.See("Your footballs"));
  ASSERT_TRUE(bench.StepUntil([] { return WorldCupFan::LastSeen({}) >= kFirstDay.AddHours(12); }, 5));

  int heroic = CommonModel::Instance().NowLevel();
  while (LevelData::GetDifficultyOnLevel(heroic) != LevelDifficult::HEROIC) ++heroic;
  Preferences::SetInt("NowLevel", heroic);
  WorldCupFan::AddDoubleDateTime(60);
  WorldCupFan::AddDoubleDateTime(60);
  EXPECT_NEAR((WorldCupFan::DoubleTimeEnd() - kFirstDay).TotalHours(), 14, 0.1);
  Return(kFirstDay.AddHours(13));
  const EventItem& football = EventItems::Of(TotalItemType::WorldCupFootball);
  EXPECT_EQ(football.multiple({.number = heroic, .difficultyCounts = false}), 10) << "in the peak ranks too";
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  ASSERT_TRUE(Wanderer().WinAtOnce());
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(WorldCupFan::Footballs(), 10);
  ASSERT_TRUE(bench.Tap("WorldCupButton"));
  bench.Step(60);
  EXPECT_TRUE(bench.See("10"));

  // Of three days that are bought 36 hours before the end, and on top of twelve, one fits.
  Return(kEnd.AddHours(-36));
  WorldCupFan::AddDoubleDateTime(60 * 12);
  const ItemPackage order = Products::Ordered(ShopItemType::WorldCup_2022_2);
  EXPECT_EQ(order.coinNum(), 6000 + 49 * 50) << "the hour that was begun counts";
  Rewards::Credit(order);
  EXPECT_NEAR((kEnd - WorldCupFan::DoubleTimeEnd()).TotalMinutes(), 0, 2);
}

TEST_F(WorldCup, WithoutAConnectionItShowsWhatHeSawLast) {
  ASSERT_NO_FATAL_FAILURE(JoinEgypt());
  bench.Step(200);
  DateTime seen = WorldCupFan::LastSeen({});
  Calendar::SetNow(kFirstDay.AddDays(9));
  bench.Restart("map");
  Device::Pretend().reachable = false;
  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_TRUE(bench.Tap("WorldCupButton"));
  EXPECT_TRUE(bench.See("WorldCup_Offline", 5));
  EXPECT_EQ(WorldCupFan::LastSeen({}), seen);
}

TEST_F(WorldCup, WhoStillLooksAtTheTableAfterItsEndIsToldSoByEachButton) {
  ASSERT_NO_FATAL_FAILURE(JoinEgypt());
  Return(kEnd.AddSeconds(-30));
  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_TRUE(bench.Tap("WorldCupButton"));
  bench.Step(60);
  Calendar::SetNow(kEnd.AddSeconds(1));
  bench.Step(5, 1);
  for (const char* button : {"Body/Shop", "Body/Play"}) {
    ASSERT_TRUE(bench.Tap(button));
    EXPECT_TRUE(bench.See("WorldCup_Over", 2)) << button;
    bench.Step(5, 1);
    EXPECT_FALSE(bench.Shows("WorldCup_Over") || OfferedLevel(1)) << button;
  }
}

TEST_F(WorldCup, TheChampionIsNamedInTheDirectionOfItsSentence) {
  Localization::SetCurrent("Hebrew");
  ASSERT_NO_FATAL_FAILURE(JoinEgypt());
  Return(kEnd.AddHours(12));
  std::string champion = Localization::Written(WorldCupMatch(DaysOf(2031)).Team(ChampionOf(2031)).countyName);
  EXPECT_TRUE(bench.See(ToScreenOrder(Localization::Written("WorldCup_Champion", {{"team", champion}}))));
}

TEST_F(WorldCup, ThePrizeComesOnceAlsoWhenTheEndIsCutShort) {
  ASSERT_NO_FATAL_FAILURE(JoinEgypt());
  EXPECT_EQ(WorldCupFan::PrizeOf(WorldCupMatch(DaysOf(2031)), kEnd).items.GetItemNum(TotalItemType::BombBallBoost), 1);
  WorldCupFan::Join(ChampionOf(2031));
  int coins = InitScript::Gems();
  Return(kEnd.AddHours(12));
  bench.Kill("map");
  Arrive(kEnd.AddHours(12));
  EXPECT_EQ(InitScript::Gems(), coins);
  ASSERT_TRUE(bench.Tap("CLAIM"));
  bench.Step(90);
  ASSERT_TRUE(bench.See("WorldCup_Won"));
  int prize = InitScript::Gems() - coins;
  EXPECT_NEAR(prize, 3000, 400);
  bench.Kill("map");
  Arrive(kEnd.AddHours(13));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(InitScript::Gems(), coins + prize);
  EXPECT_FALSE(Preferences::Has("WORLDCUP_LAST_TIME"));
}

}  // namespace

// The dig in the running game, by real taps.
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/levelicons/LevelIcon.h"
#include "activities/tests/support/EventDays.h"
#include "activities/tests/support/LateBundle.h"
#include "ads/tests/support/AdvertBench.h"
#include "economy/RetrieveManager.h"
#include "engine/app/Sight.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "events/treasuredig/TreasureDigActivity.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "events/treasuredig/rules/DigSite.h"
#include "events/treasuredig/rules/DigTables.h"
#include "level/plan/GameEvent.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/results/LostItems.h"
#include "level/road/start/LevelEntry.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "shop/tests/support/StoreBench.h"

namespace {

const DigRules& kDig = DigRules::TreasureDig();
constexpr int kLevel = 36;
constexpr const char* kButton = "TreasureDigMapButton_Old";
const DateTime kFirstDay(2031, 3, 3), kLastDay(2031, 3, 16), kEnd = kLastDay.AddDays(1);

int Shovels() { return DigShovels::Owned(kDig); }

class TreasureDig : public MapTest {
 protected:
  TreasureDig() {
    Activities::RunOnly({"TreasureDig"});
    SetEventDays("TreasureDig", kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", kLevel);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }

  // With the ten shovels of the welcome, but without the guide.
  void Join() {
    Enter(kFirstDay.AddHours(12));
    ASSERT_TRUE(bench.Tap("CLAIM"));
    ASSERT_TRUE(bench.See("Tap to dig!"));
    bench.Restart("map");
    ASSERT_TRUE(ComesToRest());
  }

  void StartLevel(const char* button) {
    ASSERT_TRUE(bench.Tap(button));
    ASSERT_NE(OfferedLevel(), 0);
    ASSERT_TRUE(bench.Tap("PlayButton"));
    ASSERT_TRUE(Wanderer().ReachFirstTurn());
  }
  void Win() { ASSERT_TRUE(Wanderer().WinAtOnce()); }

  static int Journal() { return RetrieveManager::Instance().Pending().shovelNum(); }
  static std::string Badge() { return Ref(Ref(TreasureDigActivity::instance())->GetMapButton())->text->content; }
  static std::vector<std::string> CardsWith(bool parts) {
    std::vector<std::string> names;
    std::vector<DigCell> cells = DigSite(kDig, kFirstDay).Cells();
    for (size_t card = 0; card < cells.size(); ++card) {
      if (!cells[card].IsDug() && (cells[card].Part() > 0) == parts) names.push_back(Str("Card", card));
    }
    return names;
  }
};

TEST_F(TreasureDig, ALevelPromisesADigWhereItPaysNothingElse) {
  constexpr int kHeroic = 60;
  ASSERT_NO_FATAL_FAILURE(Join());
  for (int level : {kLevel, kHeroic}) {
    StartAt(level);
    MenuManager::Instance()->OpenPlay(level);
    ASSERT_EQ(OfferedLevel(), level);
    EXPECT_TRUE(bench.See(level == kHeroic ? "Play_Reward" : "Play_Reward_Shovel"));
  }
}

TEST_F(TreasureDig, TheWelcomeGivesItsShovelsOnceAndLeadsToThePage) {
  Enter(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.See("TreasureDig_Welcome"));
  bench.Kill("map");
  EXPECT_EQ(Shovels(), 0);
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.See("Tap to dig!"));
  EXPECT_EQ(Shovels(), 10);
  ASSERT_TRUE(bench.StepUntil([] { return !Sight::Holes().empty(); }, 5));
  bench.Step(40);
  bench.Tap(Sight::Holes().at(0).place);
  EXPECT_TRUE(bench.StepUntil([] { return DigSite(kDig, kFirstDay).PartsFound() == 1; }, 1));

  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(Shovels(), 9);
  EXPECT_EQ(Badge(), "9");
  EXPECT_TRUE(map().waypointsMover->object->GetBelow<LevelIcon>());
}

TEST_F(TreasureDig, AFirstTryPaysTwoShovelsAndALaterOneOne) {
  Join();
  ASSERT_NO_FATAL_FAILURE(StartLevel("Play"));
  EXPECT_EQ(LostItems::Collect().shovelNum(), 2);
  Win();
  EXPECT_EQ(Journal(), 2);
  EXPECT_TRUE(bench.See("x2"));
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Journal(), 0);
  EXPECT_EQ(Shovels(), 12);
  EXPECT_EQ(Badge(), "12");

  // From the board this time, and the program ends on the win screen.
  Preferences::SetInt(Str("RetryCountLevel", kLevel + 1), 1);
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_NO_FATAL_FAILURE(StartLevel("Search"));
  Win();
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Shovels(), 13);
  EXPECT_EQ(Badge(), "13");
}

TEST_F(TreasureDig, TheWinIsNotSavedBeforeItsShovels) {
  Join();
  ASSERT_NO_FATAL_FAILURE(StartLevel("Play"));
  int levelOnDisk = 0;
  GameEvent::OnWinGame().Add([&](int, int) {
    Preferences::Forget();
    levelOnDisk = Preferences::GetInt("NowLevel");
  });
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  EXPECT_EQ(levelOnDisk, kLevel);
}

TEST_F(TreasureDig, TwoWinsBeforeTheMapBothPay) {
  RemoteSettings::Pretend().values["Pass_Levels_Force_Go_Map"] = Str(kLevel + 1);
  Join();
  bench.Restart("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_NO_FATAL_FAILURE(StartLevel("Play"));
  Win();
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  Win();
  EXPECT_EQ(Journal(), 4);
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Journal(), 0);
  EXPECT_EQ(Shovels(), 14);
}

TEST_F(TreasureDig, APeakLevelPaysLikeANewOneAndADungeonNothing) {
  Preferences::SetInt("NowLevel", LevelsMap::LEVEL_NUM() + 1);
  Join();
  {
    auto inside = PlayMode::dungeon.Pretend([] { return PlayMode::Dungeon{"Cave"}; });
    LevelEntry::Open({.number = ActivityLevelData::Load("TreasureDig", {0, 0, 0, 3}).GetNextActivityLevel()});
    EXPECT_FALSE(TreasureDigActivity::instance()->CanShowIcon());
  }
  Activities::RunOnly({"TreasureDig", "PeakRank"});
  bench.Restart("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Search"));
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  ASSERT_EQ(PlayMode::Played().owner, "PeakRank");
  Win();
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Shovels(), 12) << "two at the first try";
}

TEST_F(TreasureDig, OnAClearedMapIconLevelsPay) {
  Preferences::SetInt("NowLevel", LevelsMap::LEVEL_NUM() + 1);
  Join();
  auto icons = [] { return map().nowchapter->object->GetAllBelow<LevelIcon>().size(); };
  EXPECT_EQ(icons(), 3u);
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_NO_FATAL_FAILURE(StartLevel("Search"));
  auto hasIcon = [level = CommonModel::Instance().OpenLevel()] {
    return TreasureDigActivity::instance()->levelsMapModule->IfContainLevel(level) >= 0;
  };
  AnimationManager::LeaveForMap();
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_TRUE(hasIcon()) << "it isn't won yet";

  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_NO_FATAL_FAILURE(StartLevel("Search"));
  Win();
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Shovels(), 12);
  EXPECT_FALSE(hasIcon());
}

TEST_F(TreasureDig, FourPartsOpenTheChestAndCompleteTheFirstStage) {
  Join();
  for (bool isSea : {false, true}) {
    if (isSea) Preferences::SetInt("TREASUREDIG_CHESTOPENNUM", 0);
    TreasureDigActivity::instance()->type = isSea;
    int shovels = Shovels();
    ASSERT_TRUE(bench.Tap(kButton));
    ASSERT_TRUE(bench.See("0 / 1"));
    ASSERT_TRUE(bench.Tap(CardsWith(false).front()));
    int coins = InitScript::Gems();
    for (const std::string& card : CardsWith(true)) ASSERT_TRUE(bench.Tap(card, 0.5));
    EXPECT_TRUE(bench.See("1 / 1"));
    ASSERT_TRUE(bench.Tap("CLAIM"));
    ASSERT_TRUE(bench.See("0 / 2", 15));

    ItemPackage paid = DigTables::GetDigRewardData(kDig) + DigTables::GetOpenChestRewardData(kDig, 0);
    EXPECT_EQ(Preferences::GetInt("TREASUREDIG_CHESTOPENNUM"), 1);
    EXPECT_EQ(Shovels(), shovels - 5 + paid.shovelNum());
    EXPECT_TRUE(bench.See(Str(Shovels())));
    EXPECT_TRUE(bench.See(Str(coins + paid.coinNum())));

    ASSERT_TRUE(bench.Tap("Info"));
    EXPECT_TRUE(bench.See("TreasureDig_How4"));
    ASSERT_TRUE(bench.Tap("Panel/Close"));
    ASSERT_TRUE(bench.Tap("Header/Close"));
    ASSERT_TRUE(ComesToRest());
    EXPECT_EQ(Badge(), Str(Shovels()));
    bench.Step(60);
  }
}

TEST_F(TreasureDig, AChestThatAKillLeftShutOpensAtTheNextVisit) {
  Join();
  ASSERT_TRUE(bench.Tap(kButton));
  for (const std::string& card : CardsWith(true)) ASSERT_TRUE(bench.Tap(card));
  bench.Kill("map");
  ASSERT_TRUE(bench.Tap(kButton));
  EXPECT_TRUE(bench.See("CLAIM"));
  EXPECT_EQ(Preferences::GetInt("TREASUREDIG_CHESTOPENNUM"), 1);
}

TEST_F(TreasureDig, MoreShovelsComeForAnAdvertForCoinsAndFromTheSale) {
  Join();
  DigSite::GiveBoughtDigs();  // these cost nobody the advert
  Preferences::SetInt("TREASUREDIG_ABLECOUNT", 0);
  Preferences::SetInt("Gems", 1200);
  ASSERT_TRUE(OpenStore(bench));
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Card0"));
  EXPECT_TRUE(bench.See("You have run out of chances"));

  ASSERT_TRUE(WatchAdvert(bench, "Body/Advert"));
  EXPECT_EQ(Shovels(), 8);
  ASSERT_TRUE(bench.Tap("Body/Buy"));
  EXPECT_EQ(InitScript::Gems(), 200);
  EXPECT_TRUE(bench.See("16"));

  ASSERT_TRUE(bench.Tap("Search"));  // he changes his mind, and is back on the board
  ASSERT_TRUE(bench.Tap("MenuPlay/Close"));

  ASSERT_TRUE(bench.Tap("Body/Buy"));  // too dear by now: the shop opens, and he leaves it
  bench.Step(90);
  EXPECT_FALSE(bench.CanTap("Card0"));
  bench.Back();

  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Sale"));
  ASSERT_TRUE(bench.Tap("Price"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_TRUE(bench.See(Str(16 + DigTables::GetPackData(0).shovelNum())));
  EXPECT_FALSE(bench.CanTap("Price"));
  EXPECT_EQ(Preferences::GetInt("TREASUREDIG_SHOPRECORD"), 1);
  ASSERT_TRUE(bench.Tap("Header/Close"));
  EXPECT_TRUE(ComesToRest());
}

TEST_F(TreasureDig, TheReminderComesAtTheFifthReturnOfALaterDay) {
  Join();
  Enter(kFirstDay.AddDays(1));
  ASSERT_TRUE(ComesToRest());
  for (int returns = 1; returns <= 6; ++returns) {
    ComeBackFromWin(kLevel - 1, 3);
    if (returns == 5) {
      ASSERT_TRUE(bench.See("TreasureDig_Reminder"));
      EXPECT_TRUE(bench.See("x10"));
      ClosePanel();
    }
    ASSERT_TRUE(ComesToRest()) << returns;
  }
  EXPECT_EQ(Shovels(), 10);
}

TEST_F(TreasureDig, TheLastChanceComesOnTheLastDayAndInTheLastHours) {
  Join();
  for (auto [hoursLeft, pops] : {std::pair(30, false), {20, true}, {10, false}, {3, true}, {2, false}}) {
    SCOPED_TRACE(hoursLeft);
    Enter(kEnd.AddHours(-hoursLeft));
    if (pops) {
      ASSERT_TRUE(bench.See("TreasureDig_LastChance"));
      ClosePanel();
    }
    ASSERT_TRUE(ComesToRest());
  }
}

TEST_F(TreasureDig, ItsEndTakesTheShovelsAndTheNextWindowWelcomesAgain) {
  Join();
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(ComesToRest());
  int coins = InitScript::Gems();
  Enter(kEnd.AddDays(6.9));
  ASSERT_TRUE(bench.See("TreasureDig_Over"));
  ClosePanel();
  EXPECT_FALSE(bench.CanTap(kButton));
  EXPECT_TRUE(Preferences::Keys("TREASUREDIG_").empty());
  EXPECT_EQ(InitScript::Gems(), coins);
  Enter(kEnd.AddDays(6.95));
  EXPECT_TRUE(ComesToRest());
  Enter(kLastDay);  // a clock that is set back brings no second welcome
  EXPECT_TRUE(ComesToRest());
  EXPECT_FALSE(TreasureDigActivity::instance());

  SetEventDays("TreasureDig", kFirstDay.AddYears(1), kLastDay.AddYears(1));
  Enter(kFirstDay.AddYears(1));
  ASSERT_TRUE(bench.Tap("Panel/Close"));
  ASSERT_TRUE(ComesToRest()) << "by the X he stays on the map";
  EXPECT_EQ(Shovels(), 10);
  Enter(kEnd.AddYears(1).AddDays(7));
  EXPECT_TRUE(ComesToRest());
  EXPECT_EQ(Shovels(), 0);
}

TEST_F(TreasureDig, AnOpenBoardSellsNothingAfterTheEnd) {
  Join();
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Body/Buy"); }, 5));
  Calendar::SetNow(kEnd.AddHours(1));
  bench.Step(30);
  EXPECT_FALSE(bench.CanTap("Body/Buy") || bench.CanTap("Sale"));
  EXPECT_FALSE(TreasureDigActivity::instance()->CanShowIcon());
  ASSERT_TRUE(bench.Tap("Card0"));
  EXPECT_EQ(Shovels(), 9);
}

TEST(TreasureDigDays, ComeEveryWinterFromLevel34) {
  struct Case {
    DateTime day;
    int level;
    bool runs;
  };
  for (const Case& row : {Case{{2029, 1, 8}, 34, false},
                          {{2029, 1, 9}, 33, false},
                          {{2029, 1, 9}, 34, true},
                          {{2030, 1, 21}, 34, true},
                          {{2030, 1, 22}, 34, false}}) {
    TestBench bench("menu");
    Activities::RunOnly({"TreasureDig"});
    Calendar::SetNow(row.day.AddHours(12));
    Preferences::SetInt("NowLevel", row.level);
    bench.Restart("menu");
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(Activities::IsRunning("TreasureDig"), row.runs) << row.day.Text() << ", level " << row.level;
  }
}

TEST_F(TreasureDig, ABundleThatComesLateStartsItOnTheSameMap) {
  LateBundle bundle("treasuredig");
  Calendar::SetNow(kFirstDay.AddHours(12));
  bundle.RestartOnMap(bench);
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(TreasureDigActivity::instance());

  bundle.Publish();
  ASSERT_TRUE(bench.Tap("CLAIM", 90));
  ASSERT_TRUE(bench.See("Tap to dig!"));
  ASSERT_TRUE(bench.StepUntil([] { return !Sight::Holes().empty(); }, 5));
  bench.Step(40);
  bench.Tap(Sight::Holes().at(0).place);
  // Closing the board unloads the bundle, which the hub's row and the next board need again.
  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  EXPECT_TRUE(World::Get().Find("ActivityTab_TreasureDig")->Find("Badge")->Active()) << "he has shovels";
  ASSERT_TRUE(bench.Tap("ActivityTab_TreasureDig"));
  EXPECT_TRUE(bench.See("0 / 1"));
}

}  // namespace

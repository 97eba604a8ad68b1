// The gold rush in the running game, by real taps: three times in a player's life, beside or after the treasure dig.
#include "activities/frame/Activities.h"
#include "activities/levelicons/ActivityRewardModel.h"
#include "activities/levelicons/LevelIcon.h"
#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/EventDays.h"
#include "economy/EventItems.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/app/Sight.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/treasuredig/AnniversaryActivity.h"
#include "events/treasuredig/panels/DigCard.h"
#include "events/treasuredig/panels/DigStageBar.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "foundation/plain/Balance.h"
#include "level/road/start/LevelEntry.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kButton = "AnniversaryTreasureMapButton";
const DateTime kFirstDay(2031, 3, 3), kLastDay(2031, 3, 16);

int Shovels() { return DigShovels::Owned(DigRules::GoldRush()); }
bool Runs() { return Activities::IsRunning("Anniversary"); }

class GoldRush : public MapTest {
 protected:
  GoldRush() {
    Activities::RunOnly({"TreasureDig", "Anniversary"});
    SetEventDays("TreasureDig", kFirstDay, kLastDay);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }

  void Enter(DateTime now, int level) {
    Preferences::SetInt("NowLevel", level);
    MapTest::Enter(now);
  }
  void Join(DateTime now, int level) {
    Enter(now, level);
    ASSERT_TRUE(bench.See("Anniversary_Welcome"));
    ASSERT_TRUE(bench.Tap("CLAIM"));
    ASSERT_TRUE(bench.See("Tap to dig!")) << "who claims shovels gets to the mine";
    bench.Restart("map");  // without the guide
    ASSERT_TRUE(ComesToRest());
  }
  void ReachWinScreen() {
    ASSERT_TRUE(bench.Tap("Play"));
    ASSERT_NE(OfferedLevel(), 0);
    ASSERT_TRUE(bench.Tap("PlayButton"));
    ASSERT_TRUE(Wanderer().ReachFirstTurn());
    ASSERT_TRUE(Wanderer().WinAtOnce());
  }
  void WinLevel() {
    ASSERT_NO_FATAL_FAILURE(ReachWinScreen());
    ASSERT_TRUE(Wanderer().Advance(0));
  }
};

TEST_F(GoldRush, WaitsForTheTreasureDigAndComesBackForWhoHasShovelsLeft) {
  Enter(kFirstDay.AddHours(12), 52);
  ASSERT_TRUE(bench.See("TreasureDig_Welcome"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.See("Tap to dig!"));
  bench.Restart("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(Runs() || HasEntrance(bench, kButton));

  DateTime begun = kLastDay.AddDays(1).AddHours(12);
  Enter(begun, 52);
  ASSERT_TRUE(bench.See("TreasureDig_Over") && bench.Tap("OK"));
  ASSERT_NO_FATAL_FAILURE(Join(begun, 52));
  EXPECT_EQ(Shovels(), 10);
  ASSERT_NO_FATAL_FAILURE(WinLevel());
  EXPECT_EQ(Shovels(), 11) << "one, also at a first try";

  ASSERT_TRUE(TapEntrance(bench, kButton));
  ASSERT_TRUE(bench.See("0 / 1"));
  ASSERT_TRUE(bench.Tap("Card0"));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(ComesToRest());
  DigShovels::Receive(DigRules::GoldRush(), 2);
  std::string board = Preferences::GetText("AnniversaryTreasureSerial");

  Enter(begun.AddDays(20), 53);
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(Runs());
  Enter(begun.AddDays(30), 53);
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(Shovels(), 12);
  EXPECT_EQ(Preferences::GetText("AnniversaryTreasureSerial"), board);
  ASSERT_NO_FATAL_FAILURE(WinLevel());
  EXPECT_EQ(Shovels(), 12) << "levels pay none now";
  ASSERT_TRUE(OpenStore(bench));
  ASSERT_TRUE(TapEntrance(bench, kButton));
  ASSERT_TRUE(bench.Tap("Card1"));
  EXPECT_EQ(Shovels(), 11);
  EXPECT_FALSE(bench.CanTap("Search") || bench.CanTap("Body/Sale"));
  ASSERT_TRUE(bench.Tap("Header/Info"));
  ASSERT_TRUE(bench.See("TreasureDig_How3"));
  EXPECT_FALSE(bench.Shows("TreasureDig_How1")) << "the rules, too, promise none";

  Enter(begun.AddDays(33.1), 54);
  Panels::Open({.name = "Activities/EventNotice", .process = "Other", .priority = 1000});
  ASSERT_TRUE(bench.StepUntil([] { return Panels::Find("", "Activities/EventNotice"); }, 10));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(bench.See("Anniversary_OverWithItems")) << "that his shovels stay is told also on a busy map";
  ClosePanel();
  for (int days : {34, 60}) {
    Enter(begun.AddDays(days), 54);
    ASSERT_TRUE(ComesToRest());
    EXPECT_FALSE(Runs());
  }
  EXPECT_EQ(Shovels(), 11);
}

TEST_F(GoldRush, HasItsPlaceOnTheMapBesideTheEventOfTheSeason) {
  Activities::RunOnly({"WorldCup", "Anniversary"});
  SetEventDays("WorldCup", kFirstDay, kLastDay);
  ASSERT_NO_FATAL_FAILURE(Join(kFirstDay.AddHours(12), 52));
  bench.Step(60);  // who has no place has left for EVENTS
  EXPECT_TRUE(bench.CanTap("WorldCupButton"));
  EXPECT_TRUE(bench.CanTap(kButton));
  EXPECT_TRUE(bench.Shows("10")) << "the shovels";

  Preferences::SetInt("WORLDCUP_JOIN_TEAM_ID", 1);  // levels pay footballs, too
  bench.Restart("map");
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(TapEntrance(bench, kButton));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(ComesToRest());
  std::vector<LevelIcon*> shown = map().waypointsMover->object->GetAllBelow<LevelIcon>();
  ASSERT_EQ(shown.size(), 1u);
  EXPECT_EQ(shown[0]->slot->iconImage->sprite->name, "shavel") << "also after a look into the mine";
  ASSERT_NO_FATAL_FAILURE(ReachWinScreen());
  EXPECT_EQ(ActivityRewardModel::Instance().GetActivityReward().type, TotalItemType::Shovel);
  EXPECT_EQ(ActivityRewardModel::Instance().GetWinLineReward().type, TotalItemType::Shovel);
}

TEST_F(GoldRush, TheShovelOfItsLastLevelIsKeptAlsoWhenHeIsKilledOnTheWinScreen) {
  DateTime begun = kLastDay.AddDays(1).AddHours(12);
  ASSERT_NO_FATAL_FAILURE(Join(begun, 52));
  ASSERT_NO_FATAL_FAILURE(ReachWinScreen());
  Calendar::SetNow(begun.AddDays(4));
  for (int start : {1, 2}) {
    bench.Kill("map");
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_FALSE(Runs());
    EXPECT_EQ(Shovels(), 11) << "start " << start;
  }
}

TEST_F(GoldRush, ItsExtensionCallsOnlyWhoHasShovels) {
  DateTime begun = kLastDay.AddDays(1).AddHours(12);
  ASSERT_NO_FATAL_FAILURE(Join(begun, 52));
  Enter(begun.AddDays(30), 53);
  ASSERT_TRUE(ComesToRest());
  for (int shovels : {0, 3}) {
    Balance::Set(DigRules::GoldRush().keys.shovels, shovels);
    Enter(begun.AddDays(32.5), 53);
    bool isCalled = bench.StepUntil([this] { return bench.Shows("Anniversary_LastChance"); }, 5);
    EXPECT_EQ(isCalled, shovels > 0);
  }

  Enter(begun.AddDays(33.1), 111);
  ASSERT_TRUE(bench.See("Anniversary_Welcome")) << "its second run begins on the day on which the extension ends";
  EXPECT_FALSE(AnniversaryRuns::IsExtension());
  ClosePanel();
  EXPECT_FALSE(bench.StepUntil([this] { return bench.Shows("Anniversary_OverWithItems"); }, 10))
      << "no farewell after that";
}

TEST_F(GoldRush, AfterItsLastRunForGoodShovelsBecomeCoins) {
  DateTime begun = kLastDay.AddDays(1).AddHours(12);
  ASSERT_NO_FATAL_FAILURE(Join(begun, 52));
  Preferences::SetInt("SecondTreasureDig", 1);
  Enter(begun.AddDays(30), 53);  // the extension
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(Shovels(), 10);
  Calendar::SetNow(begun.AddDays(33.1));
  ItemPackage lateOrder{{TotalItemType::Shovel, 100}};
  EventItems::ExchangeBought(lateOrder);
  EXPECT_EQ(lateOrder.coinNum(), 12500) << "he is still on the map on which it ran";
  int coins = InitScript::Gems();
  Enter(begun.AddDays(34), 53);
  ASSERT_TRUE(bench.See("Event_Leftovers")) << "also who never opened its page this time";
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(InitScript::Gems(), coins + 50);
  EXPECT_EQ(Shovels(), 0);
}

TEST_F(GoldRush, ComesFrom41OnForThreeDaysAndFrom111OnForFive) {
  struct Case {
    int day, level;
    bool runs;
  };
  DateTime first = kLastDay.AddDays(1).AddHours(12);
  for (Case row : {Case{0, 40, false},
                   {1, 41, true},
                   {3, 42, true},
                   {4, 110, false},
                   {5, 111, true},
                   {9, 112, true},
                   {10, 113, false},
                   {30, 40, false}}) {
    Enter(first.AddDays(row.day), row.level);
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(Runs(), row.runs) << "day " << row.day;
  }
  EXPECT_EQ(Shovels(), 20 - 2) << "each welcome leads to a first dig";
  Enter(first.AddDays(40), 114);
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_TRUE(Runs()) << "the extension";
}

TEST_F(GoldRush, ItsPageClosesAfterAChestThatEndsNoStage) {
  ASSERT_NO_FATAL_FAILURE(Join(kLastDay.AddDays(1).AddHours(12), 60));
  for (auto [opened, stays] : {std::pair(0, true), {1, false}}) {
    SCOPED_TRACE(opened);
    Preferences::SetText("AnniversaryTreasureSerial", "2,4,6,8,0,10");
    ASSERT_TRUE(TapEntrance(bench, kButton));
    for (const char* card : {"Card0", "Card1", "Card2", "Card3"}) ASSERT_TRUE(bench.Tap(card));
    ASSERT_TRUE(bench.Tap("CLAIM", 20));
    Ref<DigCard> card = World::Get().FindAll<DigCard>().at(0);
    bench.StepUntil([&] { return !card || card->button->Enabled(); }, 20);
    EXPECT_EQ(Preferences::GetInt("AnniversaryDigChestOpenNum"), opened + 1);
    EXPECT_EQ(bool(card), stays) << "no new board is shown to who has to leave it";
    int shovels = Shovels();
    if (stays) bench.Tap(Sight::ReachOf(*card->object).place);
    EXPECT_EQ(Shovels(), shovels - stays) << "a board that is shown can be dug";
    if (stays) ASSERT_TRUE(bench.Tap("Header/Close"));
    ASSERT_TRUE(ComesToRest());
  }
  EXPECT_EQ(Shovels(), 10 - 4 + 1 - 1 - 4 + 1);
  EXPECT_TRUE(HasEntrance(bench, kButton));
}

TEST_F(GoldRush, ItsStagesPayCoinsAndShowNothingElse) {
  ASSERT_NO_FATAL_FAILURE(Join(kLastDay.AddDays(1).AddHours(12), 60));
  Preferences::SetText("AnniversaryTreasureSerial", "2,4,6,8,0,10");
  ASSERT_TRUE(TapEntrance(bench, kButton));
  ASSERT_TRUE(bench.See("0 / 1"));
  EXPECT_FALSE(bench.Shows("x0"));
  EXPECT_NEAR(World::Get().FindAll<DigStageBar>().at(0)->flyCoin->object->LocalPosition().x, 0, 1) << "in the middle";
  for (const char* card : {"Card0", "Card1", "Card2", "Card3"}) ASSERT_TRUE(bench.Tap(card));
  ASSERT_TRUE(bench.Tap("CLAIM", 20));
  bool showsNone = false;
  auto isNext = [&] { return showsNone |= bench.Shows("x0"), bench.Shows("0 / 2"); };
  EXPECT_TRUE(bench.StepUntil(isNext, 20)) << bench.Listing();
  EXPECT_FALSE(showsNone) << "nor as the stage ends";
}

TEST_F(GoldRush, ATapOnTheWayToShovelsIsNotLostWhileAStageEnds) {
  ASSERT_NO_FATAL_FAILURE(Join(kLastDay.AddDays(1).AddHours(12), 60));
  Preferences::SetText("AnniversaryTreasureSerial", "2,4,6,8,0,10");
  ASSERT_TRUE(TapEntrance(bench, kButton));
  ASSERT_TRUE(bench.See("0 / 1"));
  bench.Step(30);
  Vec2 search = Sight::ReachOf(*Sight::Find("Body/Search").object).place;
  for (const char* card : {"Card0", "Card1", "Card2", "Card3"}) ASSERT_TRUE(bench.Tap(card));
  ASSERT_TRUE(bench.Tap("CLAIM", 20));
  ASSERT_TRUE(bench.StepUntil([] { return !MenuShop::Instance()->RewardPanel().IsBusy(); }, 10));
  bench.Step(60);
  ASSERT_FALSE(bench.CanTap("Body/Search"));
  bench.Tap(search);
  EXPECT_NE(OfferedLevel(), 0);
}

TEST_F(GoldRush, NorIsItLostWhenItsPageClosesAfterTheChest) {
  ASSERT_NO_FATAL_FAILURE(Join(kLastDay.AddDays(1).AddHours(12), 60));
  Preferences::SetText("AnniversaryTreasureSerial", "2,4,6,8,0,10");
  Preferences::SetInt("AnniversaryDigChestOpenNum", 1);
  ASSERT_TRUE(TapEntrance(bench, kButton));
  ASSERT_TRUE(bench.See("0 / 2"));
  bench.Step(30);
  Vec2 search = Sight::ReachOf(*Sight::Find("Body/Search").object).place;
  for (const char* card : {"Card0", "Card1", "Card2", "Card3"}) ASSERT_TRUE(bench.Tap(card));
  ASSERT_TRUE(bench.Tap("CLAIM", 20));
  bench.Step(20);
  bench.Tap(search);
  EXPECT_NE(OfferedLevel(), 0);
  ASSERT_NO_FATAL_FAILURE(ClosePanel());
  EXPECT_FALSE(bench.CanTap("Body/Search"));
}

TEST_F(GoldRush, TheNewestStageOfADungeonPaysTwo) {
  ASSERT_NO_FATAL_FAILURE(Join(kLastDay.AddDays(1).AddHours(12), 60));
  auto inside = PlayMode::dungeon.Pretend([] { return PlayMode::Dungeon{"Cave"}; });
  Preferences::SetInt("CaveNowLevel", 4);
  for (auto [stage, shovels] : {std::pair(4, 2), {3, 0}}) {
    LevelEntry::Open({.number = 33, .dungeonLevel = stage});
    EXPECT_EQ(TreasureDigActivity::instance()->CountOf(PlayMode::Played()), shovels) << stage;
  }
}

TEST_F(GoldRush, SellsThePackagesOfTheTreasureDigBesideATip) {
  ASSERT_NO_FATAL_FAILURE(Join(kLastDay.AddDays(1).AddHours(12), 120));
  ASSERT_NO_FATAL_FAILURE(WinLevel());
  EXPECT_EQ(Shovels(), 12) << "two, above level 99";
  ASSERT_TRUE(OpenStore(bench));
  ASSERT_TRUE(TapEntrance(bench, kButton));
  ASSERT_TRUE(bench.Tap("Body/Sale"));
  ASSERT_TRUE(bench.See("Anniversary_SaleTip"));
  ASSERT_TRUE(bench.Tap("Tip/Close"));
  EXPECT_FALSE(bench.Shows("Anniversary_SaleTip"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Price"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_TRUE(bench.See(Str(12 + 20)));
}

}  // namespace

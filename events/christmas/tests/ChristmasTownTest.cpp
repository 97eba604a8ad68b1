// The Christmas town by real taps: tasks bring hammers, hammers build, and what is left becomes coins.
#include "activities/frame/Activities.h"
#include "activities/panels/EventNotice.h"
#include "activities/tests/support/EventTest.h"
#include "economy/EventItems.h"
#include "economy/Rewards.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/objects/World.h"
#include "engine/ui/Image.h"
#include "events/christmas/town/ActivityModule_Decorate.h"
#include "events/christmas/town/ChristmasSmallTownActivity.h"
#include "shop/Products.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/panels/Panels.h"

class WinterFair : public BaseActivity<WinterFair> {};

namespace {

const DateTime kFirstDay(2031, 12, 26);

class ChristmasTown : public EventTest {
 protected:
  ChristmasTown() : EventTest("Christmas_SmallTown", kFirstDay, 14, 40) {
    Preferences::SetInt("CHRISTMAS_ACTIVITY_TUTORIAL", 1);
  }
  static ChristmasSmallTownActivity& Town() { return *ChristmasSmallTownActivity::instance(); }
  static int Hammers() { return InitScript::GetItemTypeNum(TotalItemType::DecorateHammer); }
  static void Own(int hammers) { InitScript::SetItemTypeNum(TotalItemType::DecorateHammer, hammers); }
  void OpenPage() {
    ASSERT_TRUE(bench.Tap("ChristmasTownButton"));
    bench.Step(60);
  }
};

TEST_F(ChristmasTown, ATaskBringsAHammerThatBuildsWhereHeWantsOnceAlsoAfterAKill) {
  EnterMap(1);
  Town().ConsoleFill(false);
  EXPECT_EQ(Town().CountOnButton(), 1);
  int coins = InitScript::Gems();
  OpenPage();
  ASSERT_TRUE(bench.StepUntil([] { return Hammers() == 1; }, 20));
  EXPECT_EQ(InitScript::Gems(), coins + 60);
  bench.Step(200);
  ASSERT_TRUE(bench.Tap("Place4", 10));
  bench.Step(20);
  EnterMap(1.1);  // killed while the step is drawn
  EXPECT_EQ(Hammers(), 0);
  EXPECT_EQ(SmallTown::StepsOf(4), 1);
  OpenPage();
  ASSERT_TRUE(bench.Tap("Place4"));
  bench.Step(100);
  EXPECT_EQ(SmallTown::StepsOf(4), 1) << "without a hammer";
}

TEST_F(ChristmasTown, TheFirstHammerBuildsAtTheTapThatItsGuideAsksForWhereverThatIs) {
  for (const char* place : {"Place2", "Place4"}) {  // the hand points at the first
    SCOPED_TRACE(place);
    Preferences::SetInt("CHRISTMAS_ACTIVITY_TUTORIAL", 0);
    EnterMap(1);
    Own(1);
    OpenPage();
    ASSERT_TRUE(bench.See("Christmas_Town_Guide"));
    bench.Step(60);
    ASSERT_TRUE(bench.Tap(place));
    EXPECT_TRUE(bench.StepUntil([] { return Hammers() == 0; }, 2));
  }
}

TEST_F(ChristmasTown, TheWholeTownBringsItsPrizeOnce) {
  EnterMap(2);
  while (!Town().chain.isComplete()) Town().ConsoleFill(false);
  Preferences::SetInt("SmallTown_Claimed", 500);
  for (int place : {1, 2, 3, 5}) {
    for (int step = 0; step < SmallTown::kSteps; ++step) {
      Own(1);
      ASSERT_TRUE(SmallTown::Decorate(place, Town().decorate));
    }
  }
  Own(3);
  OpenPage();
  for (int step = 0; step < SmallTown::kSteps; ++step) {
    ASSERT_TRUE(bench.Tap("Place4", 10));
    bench.Step(100);
  }
  EnterMap(2.1);  // killed while the chest opens
  EXPECT_TRUE(SmallTown::IsPrizeTaken());
  EXPECT_EQ(InitScript::Gems(), 200);
  OpenPage();
  bench.Step(200);
  EXPECT_EQ(InitScript::Gems(), 200);
}

TEST_F(ChristmasTown, HammersThatAreLeftBecomeCoinsAlsoThoseThatHeDidNotClaim) {
  EnterMap(3);
  Town().ConsoleFill(false);
  Own(3);
  Start(14);
  ASSERT_TRUE(bench.Tap("CLAIM", 10));
  ASSERT_TRUE(bench.See("Christmas_SmallTown_Over")) << "he is told, though he never opened its page";
  EXPECT_EQ(InitScript::Gems(), 3 * 5 + 60 + 5);
  EXPECT_EQ(Hammers(), 0);
  EnterMap(15);
  EXPECT_EQ(InitScript::Gems(), 3 * 5 + 60 + 5);
}

TEST_F(ChristmasTown, AHammerThatHeDidNotClaimBecomesCoinsAlsoAsTheNextTownBegins) {
  EnterMap(3);
  Town().ConsoleFill(false);
  SetEventDays("Christmas_SmallTown", kFirstDay.AddDays(366), kFirstDay.AddDays(379));
  Start(367);
  bench.Step(200);
  EXPECT_EQ(InitScript::Gems(), 60 + 5);
  EXPECT_EQ(Hammers(), 0);
}

TEST_F(ChristmasTown, ItsFarewellShowsTheHammers) {
  EnterMap(3);
  Town().NotePlayed();
  Own(3);
  Start(14);
  ASSERT_TRUE(bench.See("Christmas_SmallTown_Over"));
  auto* slot = World::Get().FindFirst<EventNotice>()->items->object->GetBelow<ItemSlot>();
  EXPECT_EQ(slot->iconImage->sprite->name, "DecorateHammer");
}

TEST_F(ChristmasTown, ItsFarewellDoesNotWaitForAQuieterMapWhichWouldNotHaveIt) {
  EnterMap(3);
  Town().NotePlayed();
  Start(14);
  for (int other = 0; other < 2; ++other) Panels::NoteCome();
  EXPECT_TRUE(bench.See("Christmas_SmallTown_Over"));
}

TEST_F(ChristmasTown, WhoComesInTheNextWinterIsNotPutOffToIt) {
  EnterMap(3);
  Own(3);
  Start(366);
  EXPECT_TRUE(bench.See("Event_Leftovers"));
}

TEST_F(ChristmasTown, AFinishedTownIsPaidAlsoToWhoStaysAwayAndTheNextWinterBeginsBare) {
  EnterMap(3);
  for (int place = 1; place <= SmallTown::kPlaces; ++place) {
    Own(SmallTown::kSteps);
    while (SmallTown::Decorate(place, Town().decorate)) {
    }
  }
  ASSERT_TRUE(SmallTown::IsFinished());
  SetEventDays("Christmas_SmallTown", kFirstDay.AddDays(366), kFirstDay.AddDays(379));
  Start(367);
  bench.Step(200);  // the new welcome stands
  EXPECT_EQ(InitScript::Gems(), 200);
  EXPECT_EQ(SmallTown::AllSteps(), 0);
  EXPECT_FALSE(SmallTown::IsPrizeTaken());
}

TEST_F(ChristmasTown, ALevelThatBeginsOnItsPageLeadsBackThere) {
  EnterMap(1);
  OpenPage();
  ASSERT_TRUE(bench.Tap("ChristmasSmallTown/Play"));
  ASSERT_EQ(OfferedLevel(), 40);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 20));
  EXPECT_EQ(PlayMode::Played().returnsTo, "Christmas_SmallTown");
  EXPECT_TRUE(PlayMode::Played().counts.races) << "it stays a new level for all others";
  bench.Kill("map");
  EXPECT_TRUE(bench.StepUntil([this] { return bench.CanTap("ChristmasSmallTown/Play"); }, 20));
}

TEST_F(ChristmasTown, HisPackCountsDoubleAndIsWorthCoinsWhenItComesTooLate) {
  EnterMap(1);
  EXPECT_EQ(Town().Factor(), 1);
  Rewards::Credit(Products::Ordered(ShopItemType::ChristmasSmallTown_DoubleBuff));
  EXPECT_EQ(Town().Factor(), 2);
  EnterMap(5.5);
  EXPECT_EQ(Town().Factor(), 2) << "also on a double day";
  EnterMap(15);
  EXPECT_FALSE(ChristmasSmallTownActivity::kDouble.IsBought());
  EXPECT_EQ(Products::Ordered(ShopItemType::ChristmasSmallTown_DoubleBuff).coinNum(), 3000);
}

TEST_F(ChristmasTown, IsAlsoAPartOfAnotherEventAndOnlyShownAfterItsDays) {
  TypeRegistry::Get().Add<WinterFair>();
  Activities::Add({.name = "WinterFair"});
  EnterMap(1);
  Town().ConsoleFill(false);
  Activities::RunOnly({"Christmas_SmallTown", "WinterFair"});
  SetEventDays("WinterFair", kFirstDay, kFirstDay.AddDays(20));
  auto enter = [this](double day) {
    Calendar::SetNow(kFirstDay.AddDays(day));
    bench.Restart("Null");
    Assets::Put("Activities/WinterFair.json", R"({
      "WinterFair": {
        "activityName": "WinterFair", "assetBundleName": "christmastown",
        "UIPanels": [{"uiName": "ChristmasSmallTown"}]
      },
      "TimeLaunchCondition": {"basicLevelLimited": 20},
      "children": [{"name": "Town", "ActivityModule_Decorate": {"panel": "ChristmasSmallTown", "firstDay": 1, "lastDay": 5}}]
    })");
    Scenes::Load("map");
    return bench.StepUntil([] { return WinterFair::instance() != nullptr; }, 20);
  };
  ASSERT_TRUE(enter(1.1));
  EXPECT_TRUE(bench.StepUntil([] { return Hammers() == 1; }, 30)) << "its page opens by itself, and pays";

  ASSERT_TRUE(enter(7));
  ASSERT_TRUE(ComesToRest());
  WinterFair::instance()->modules().front()->InstantiatePanel(true);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Place4"));
  EXPECT_EQ(Hammers(), 1);
  Activities::Remove("WinterFair");
}

}  // namespace

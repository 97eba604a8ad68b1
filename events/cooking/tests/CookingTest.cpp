// The kitchen in the running game, by real taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "ads/tests/support/AdvertBench.h"
#include "economy/EventItems.h"
#include "economy/RetrieveManager.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "events/cooking/AnnSecActivity.h"
#include "events/cooking/rules/CookBook.h"
#include "events/cooking/rules/Kitchen.h"
#include "events/cooking/rules/Pantry.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/hub/HubFeatures.h"

namespace {

const DateTime kFirstDay(2031, 9, 14), kLastDay(2031, 10, 11);

int MaterialsOwned() {
  int count = 0;
  for (TotalItemType material : Pantry::kMaterials) count += Pantry::GetMaterialNum(material);
  return count;
}

class Cooking : public MapTest {
 protected:
  Cooking() {
    Activities::RunOnly({AnnSecActivity::kName});
    SetEventDays(AnnSecActivity::kName, kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", 40);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }
  // Without the welcome and the lesson.
  void EnterAsCook(DateTime now) {
    Preferences::SetInt("IsGetUpdateReward_AnnSec", 1);
    Preferences::SetInt("AnnSecGameGuide", 3);
    Enter(now);
    ASSERT_TRUE(ComesToRest());
  }
  static void Give(int ofEach) {
    for (TotalItemType material : Pantry::kMaterials) Preferences::SetInt(Pantry::GetMaterialName(material), ofEach);
  }
};

TEST_F(Cooking, AHardLevelAtTheFirstTryBringsSixMaterialsAlsoAfterAKill) {
  int level = 40;
  while (LevelData::GetDifficultyOnLevel(level) != LevelDifficult::HARD) ++level;
  Preferences::SetInt("NowLevel", level);
  EnterAsCook(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.Tap("Play"));
  ASSERT_EQ(OfferedLevel(), level);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  ASSERT_TRUE(Wanderer().WinAtOnce());
  EXPECT_TRUE(bench.See("x6"));
  EXPECT_EQ(MaterialsOwned(), 0);
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(MaterialsOwned(), 6);
  EXPECT_EQ(Pantry::Unseen().materials.GetItemCount(), 0) << "their basket has been shown";
  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(MaterialsOwned(), 6);
}

TEST_F(Cooking, TheDoublePackDoublesWhatALevelBrings) {
  EnterAsCook(kFirstDay.AddHours(12));
  auto brings = [] { return AnnSecActivity::instance()->GetIconCountMethod(); };
  int usual = brings();
  EXPECT_GT(usual, 0);
  Purchases::GrantWithoutStore(ShopItemType::FoodFes_DoubleReward);
  EXPECT_EQ(brings(), 2 * usual);
}

TEST_F(Cooking, TheFirstDishIsCookedAsGuidedAndAKillTakesNothingBack) {
  Enter(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.See("AnnSec_Tutorial_2"));
  int coins = InitScript::Gems(), materials = MaterialsOwned();
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Bar1"));
  bench.Step(60);  // the cover lifts
  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_TRUE(CookBook::CheckFlagHasComplete(0));
  EXPECT_EQ(Kitchen::GetTaskLevel(), 2);
  EXPECT_EQ(InitScript::Gems(), coins + 20 + 40) << "the dish's, and the first task's";
  EXPECT_EQ(MaterialsOwned(), materials - 3);
}

TEST_F(Cooking, TheLastTaskBringsASpinAndHeMayCookOn) {
  Give(9);
  Kitchen::SetTest();
  EnterAsCook(kFirstDay.AddHours(36));
  ASSERT_TRUE(bench.Tap("AnnSecMapButton"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Bar1/Cook"));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("CLAIM"); }, 20));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.Shows("SPIN"); }, 20)) << "the wheel opens by itself";
  EXPECT_TRUE(HubFeatures::hasSpin(ShopItemType::Turntable_FoodFest));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("SPIN"));
  EXPECT_FALSE(HubFeatures::hasSpin(ShopItemType::Turntable_FoodFest)) << "the tasks' page shows the event's own wheel";
  bench.Restart("map");
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(bench.Tap("AnnSecMapButton"));
  bench.Step(60);
  int flour = Pantry::GetMaterialNum(TotalItemType::MATERIAL_FLOUR);
  ASSERT_TRUE(bench.Tap("Bar1/Cook"));
  bench.Step(400);
  EXPECT_EQ(Pantry::GetMaterialNum(TotalItemType::MATERIAL_FLOUR), flour - 2);
  EXPECT_TRUE(bench.CanTap("Bar2/Cook"));
}

TEST_F(Cooking, TheNextMenuComesForCoinsAndOnceADayForAnAdvert) {
  Preferences::SetInt("Gems", 1500);
  EnterAsCook(kFirstDay.AddHours(36));
  Preferences::SetInt("DynamicLink_Thanksgiving", 1);
  bench.Restart("map");
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(bench.Tap("Refresh")) << "the link has opened the kitchen";
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Coins"));
  EXPECT_TRUE(bench.StepUntil([this] { return bench.CanTap("Refresh"); }, 5));
  EXPECT_EQ(InitScript::Gems(), 500);
  EXPECT_EQ(CookBook::GetResultSerial(false), (CookBook::Bars{3, 4, 5}));

  ASSERT_TRUE(bench.Tap("Refresh"));
  bench.Step(60);
  ASSERT_TRUE(WatchAdvert(bench, "Advert"));
  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(CookBook::GetResultSerial(false), (CookBook::Bars{6, 7, 8}));
  ASSERT_TRUE(bench.Tap("AnnSecMapButton"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Refresh"));
  bench.Step(60);
  EXPECT_FALSE(bench.CanTap("Advert"));
}

TEST_F(Cooking, WhoIsOnTheMapAsItsUsualDaysEndIsLedToTheOfferToo) {
  EnterAsCook(kFirstDay.AddDays(21).AddSeconds(-20));
  bench.Step(30, 1);
  EXPECT_FALSE(AnnSecActivity::instance()->IsCooking());
  EXPECT_EQ(Products::Ordered(ShopItemType::FoodFes_DoubleReward).coinNum(), 3000) << "nothing is left to double";
  ASSERT_TRUE(bench.Tap("AnnSecMapButton"));
  EXPECT_TRUE(bench.See("AnnSec_MoreDays"));
}

TEST_F(Cooking, AKitchenThatIsOpenAtItsEndClosesAndWelcomesNobody) {
  EnterAsCook(kFirstDay.AddDays(21).AddSeconds(-20));
  ASSERT_TRUE(bench.Tap("AnnSecMapButton"));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Refresh"); }, 5));
  ASSERT_TRUE(bench.Tap("Refresh"));
  EXPECT_TRUE(bench.See("AnnSec_End", 30)) << "he is told why";
  bench.Step(30, 1);
  EXPECT_FALSE(bench.Shows("AnnSec_TopBar_1") || bench.CanTap("Coins")) << "the next menu is sold no more";

  Preferences::SetInt("IsGetUpdateReward_AnnSec", 0);
  Enter(kFirstDay.AddDays(22));
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(bench.Tap("AnnSecMapButton"));
  EXPECT_TRUE(bench.See("AnnSec_MoreDays"));
  EXPECT_FALSE(bench.Shows("AnnSec_Welcome"));
}

TEST_F(Cooking, WhoBuysCoinsForTheNextMenuAsTheKitchenClosesKeepsThem) {
  Preferences::SetInt("Gems", 0);
  EnterAsCook(kFirstDay.AddDays(21).AddSeconds(-20));
  ASSERT_TRUE(bench.Tap("AnnSecMapButton"));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Refresh"); }, 5));
  ASSERT_TRUE(bench.Tap("Refresh"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Coins"));
  bench.Step(30, 1);
  InitScript::Instance()->AddGems(1500);
  ASSERT_NO_FATAL_FAILURE(ClosePanel());
  EXPECT_EQ(InitScript::Gems(), 1500);
}

TEST_F(Cooking, WhoLooksAtTheClosedKitchenHearsNoSecondFarewell) {
  EnterAsCook(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.Tap("AnnSecMapButton"));
  Enter(kFirstDay.AddDays(22));
  ASSERT_TRUE(bench.See("AnnSec_End"));
  ClosePanel();
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(bench.Tap("AnnSecMapButton"));
  ASSERT_TRUE(bench.See("AnnSec_MoreDays"));
  Enter(kLastDay.AddDays(2));
  EXPECT_FALSE(bench.StepUntil([this] { return bench.Shows("AnnSec_Over"); }, 8));
}

TEST_F(Cooking, APackThatIsWonAsItEndsBecomesCoinsAndHeIsTold) {
  EnterAsCook(kFirstDay.AddHours(12));
  int coins = InitScript::Gems();
  RetrieveManager::Instance().RecordItems(TotalItemType::MATERIAL_PACK_1, 2);
  Enter(kLastDay.AddDays(9));
  ASSERT_TRUE(bench.See("100"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(InitScript::Gems(), coins + 100);
}

TEST_F(Cooking, WhoPaysTwiceForWhatCountsOnceGetsItsWorthInCoins) {
  EnterAsCook(kFirstDay.AddDays(20).AddHours(12));
  for (ShopItemType kind : {ShopItemType::FoodFes_DoubleReward, ShopItemType::FoodFes_Extra_Time}) {
    for (int coins : {0, 3000}) {
      EXPECT_EQ(Products::Ordered(kind).coinNum(), coins) << ToName(kind);
      Purchases::GrantWithoutStore(kind);
    }
  }
}

TEST_F(Cooking, AfterItsUsualDaysItSellsThreeMoreAndTheNextYearBeginsAfresh) {
  EnterAsCook(kFirstDay.AddHours(12));
  Give(5);
  Calendar::SetNow(kFirstDay.AddDays(22));  // two days into the offer
  bench.Restart("map");
  ASSERT_TRUE(OpenStore(bench));
  ASSERT_TRUE(bench.Tap("Body/Go")) << "the end is told, and leads to the offer";
  Store::Choose("sell");
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Price"));
  bench.Step(120);
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Bar1"); }, 10)) << "the kitchen is open again";
  EXPECT_NEAR((AnnSecActivity::instance()->endTime - kFirstDay).TotalDays(), 25, 0.01);

  Enter(kFirstDay.AddDays(25).AddHours(1));
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(AnnSecActivity::instance()) << "nothing is left for him";
  EXPECT_FALSE(EventItems::IsInUse(TotalItemType::MATERIAL_PACK_1));

  SetEventDays(AnnSecActivity::kName, kFirstDay.AddYears(1), kLastDay.AddYears(1));
  Enter(kFirstDay.AddYears(1).AddHours(12));
  ASSERT_TRUE(bench.See("AnnSec_Welcome"));
  EXPECT_TRUE(AnnSecActivity::instance()->IsCooking());
  EXPECT_EQ(MaterialsOwned(), 0);
}

}  // namespace

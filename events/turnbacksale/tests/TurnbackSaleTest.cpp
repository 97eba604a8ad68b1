#include "activities/frame/Activities.h"
#include "activities/tests/support/Entrances.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Button.h"
#include "events/turnbacksale/TurnbackActivity.h"
#include "events/turnbacksale/TurnbackSale.h"
#include "foundation/player/GameInfoManager.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "shop/tests/support/StoreBench.h"

namespace {

const DateTime kFirstDay(2031, 3, 5, 12);

class UndoSale : public MapTest {
 protected:
  UndoSale() {
    Activities::RunOnly({TurnbackActivity::kName});
    Preferences::SetInt("GuideAndUserLogin", 1);
    Calendar::SetNow(kFirstDay);
  }
  bool IsOnMap(int level, double day) {
    Preferences::SetInt("NowLevel", level);
    Return(kFirstDay.AddDays(day));
    EXPECT_TRUE(OpenStore(bench) && Wanderer().Advance(0));
    return HasEntrance(bench, "TurnbackSaleBtn");
  }
};

TEST_F(UndoSale, ItsRankFollowsWhatThePlayerBuys) {
  for (auto [paid, first] : {std::pair(0, 1), {1, 4}, {49, 4}, {50, 5}, {51, 5}}) {
    Preferences::Delete("CurrentPackageRank");
    Preferences::SetInt("BuyerRankNew", paid);
    EXPECT_EQ(TurnbackSale::GetCurrnetPackageRank(), first) << paid;
  }
  for (auto [rank, unsold, sold] : {std::tuple(1, 1, 2), {2, 2, 3}, {3, 2, 4}, {4, 3, 5}, {5, 4, 5}}) {
    for (bool isBought : {false, true}) {
      Preferences::SetInt("CurrentPackageRank", rank);
      if (isBought) TurnbackSale::BuySuccessCallback();
      TurnbackSale::UpdatePackageRank();
      EXPECT_EQ(TurnbackSale::GetCurrnetPackageRank(), isBought ? sold : unsold) << rank;
    }
  }
}

TEST_F(UndoSale, ItIsOpenOneDayInThree) {
  EXPECT_FALSE(IsOnMap(15, 0));
  for (auto [day, isOpen] : {std::pair(0.0, false), {2.9, false}, {3.1, true}, {4.0, true}, {4.2, false}, {6.2, true}})
    EXPECT_EQ(IsOnMap(16, day), isOpen) << day;
}

TEST_F(UndoSale, TheUndosLessonBeginsItAndAPackageIsSold) {
  ASSERT_FALSE(IsOnMap(16, 0));
  GameInfoManager::Instance().AddGameTempData("IfShowTurnbackSalePackage", true);
  ComeBackFromWin(16, 3);
  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_TRUE(TapEntrance(bench, "TurnbackSaleBtn"));
  bench.Step(60);
  Store::Choose("sell");
  int undos = Preferences::GetInt("LeftTurnbackTime"), coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("TurnbackTimeSalePanel/Price"));
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == coins + 2000; }, 5));
  EXPECT_EQ(Preferences::GetInt("LeftTurnbackTime"), undos + 5);
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_TRUE(IsOnMap(17, 3.1));
  EXPECT_EQ(TurnbackSale::GetCurrnetPackageRank(), 2);

  Button* entrance = World::Get().FindFirst<TurnbackActivity>()->GetMapButton()->object->GetBelow<Button>();
  Calendar::SetNow(TurnbackSale::End());
  entrance->Click();
  bench.Step(60);
  EXPECT_FALSE(bench.CanTap("TurnbackTimeSalePanel/Price")) << "it has waited past its end";
}

}  // namespace

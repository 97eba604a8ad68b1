// An hour that somebody has saved: nothing in the game opens one.
#include "activities/frame/Activities.h"
#include "activities/tests/support/Entrances.h"
#include "ads/tests/support/AdvertBench.h"
#include "engine/time/Calendar.h"
#include "events/coupons/CouponsModel.h"
#include "events/coupons/CouponsSystem.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/ModelManager.h"
#include "map/tests/support/MapTest.h"

namespace {

using Coupons = MapTest;

TEST_F(Coupons, AreForWhoHasNeverBoughtWithinTheirHour) {
  EXPECT_FALSE(CouponsModel::IsCanShowActivationEntrance());
  for (auto [minutes, activated, bought, level, isOpen] : {std::tuple{1, 1, false, 150, true},
                                                           {1, 1, false, 149, false},
                                                           {1, 1, true, 150, false},
                                                           {1, 0, false, 150, false},
                                                           {-1, 1, false, 150, false}}) {
    PlayerPrefLink<DateTime>("CouponsShopEndTime").SetValue(DateTimeExpend::Now().AddMinutes(minutes));
    Preferences::SetInt("CouponsIsActivity", activated);
    ModelManager::Instance().GetModel<UserDataModel>().SetIsNewBuy(!bought);
    Preferences::SetInt("NowLevel", level);
    EXPECT_EQ(CouponsModel::CanOpenCouponsShop(), isOpen);
  }
}

TEST_F(Coupons, AnAdvertActivatesOneAndTheShopSaysSo) {
  Activities::RunOnly({CouponsSystem::kName});
  PlayerPrefLink<DateTime>("CouponsShopEndTime").SetValue(DateTimeExpend::Now().AddHours(1));
  ASSERT_NO_FATAL_FAILURE(StartAt(150));
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(TapEntrance(bench, "CouponsActivationEntrance"));
  bench.Step(60);
  ASSERT_TRUE(WatchAdvert(bench, "CouponsActivationPanel/Activate"));
  EXPECT_TRUE(bench.See("Coupon_Tip"));
  bench.Step(20);
  bench.Back();
  ASSERT_TRUE(ComesToRest());
  Calendar::Advance(TimeSpan::FromMinutes(61));
  ASSERT_NO_FATAL_FAILURE(StartAt(150));
  EXPECT_FALSE(HasEntrance(bench, "CouponsActivationEntrance"));
}

}  // namespace

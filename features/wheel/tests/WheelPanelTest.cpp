#include <cmath>

#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "content/remote/FirebaseInit.h"
#include "economy/PropsJson.h"
#include "economy/display/MenuShop.h"
#include "engine/app/Sight.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/ui/Image.h"
#include "features/wheel/SpinModel.h"
#include "features/wheel/panel/WheelPieces.h"
#include "features/wheel/tables/SpinTemplateManager.h"
#include "features/wheel/tests/WheelTest.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/tests/support/TapsInARow.h"

namespace {

using enum TotalItemType;
using Wheel = WheelTest;

TEST_F(Wheel, TheFirstSpinIsFreeAndWinsTheJackpotOnce) {
  Start();
  int bombs = PropsJson::Count(PropType::BombBallBoost);
  Open();
  ASSERT_TRUE(bench.Tap("FREE"));
  bench.Step(79, kLong);
  EXPECT_TRUE(IsTurning());
  bench.Back();
  bench.Step(3, kLong);
  EXPECT_FALSE(IsTurning());
  double angle = std::fmod(view().nowPart->pointer->object->LocalAngles().z + 3600, 360);
  EXPECT_TRUE(angle >= 173.49 && angle <= 187.51) << angle;
  ASSERT_TRUE(bench.Tap("CLAIM", 10));
  EXPECT_FALSE(bench.Shows("FREE")) << "the prize still flies, and a tap would bring an advert";
  Finish();
  EXPECT_EQ(PropsJson::Count(PropType::BombBallBoost), bombs + 1);
  EXPECT_EQ(Journal().GetItemCount(), 0);
  EXPECT_EQ(LoginJson::Instance().SpinTime(), 1);
  EXPECT_EQ(model().GetLeftTime(), 0);
  EXPECT_FALSE(bench.Shows("FREE"));
  Close();
}

TEST_F(Wheel, ItTellsWhatTheJackpotPaysAndWhatTheNextSpinCosts) {
  Start(10, 1000);
  Open();
  EXPECT_FALSE(bench.Shows("Wheel_NextPrice"));
  ASSERT_TRUE(bench.Tap("Jackpot_Normal(Clone)"));
  Object& tip = *view().nowPart->object->Find("Jackpot");
  EXPECT_TRUE(tip.Active());
  bench.Step(4, 1);
  EXPECT_FALSE(tip.Active());

  LandOn(2);
  ASSERT_TRUE(bench.Tap("CoinSpin"));
  Finish();
  EXPECT_TRUE(bench.See("Wheel_NextPrice"));
  Close();
}

TEST_F(Wheel, BehindEventsTheMapOnlyComesInBelowIt) {
  Start(10);
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_LuckySpin"));
  ASSERT_TRUE(bench.StepUntil([] { return SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kMap); }, 5));
  EXPECT_TRUE(ProcessManager::Instance().IsHaveProcess());
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("CoinSpin"); }, 5));
  Close();
  EXPECT_TRUE(bench.StepUntil([] { return SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kEvents); }, 5));
}

TEST_F(Wheel, TapsThatHurryItsPrizeBuyNoSpinThere) {
  Start(10, 10000);
  Open();
  Vec2 coinSpin = Sight::Find("CoinSpin").place;
  for (double pause : TapsInARow::kPauses) {
    SCOPED_TRACE(pause);
    LandOn(2);
    ASSERT_TRUE(bench.Tap("CoinSpin"));
    ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Buttons/Claim"); }, 15));
    int spins = model().CoinSpinTime.GetValue();
    Vec2 onBoth = (coinSpin + Sight::Find("Buttons/Claim").place) / 2;
    TapsInARow::At(bench, onBoth, pause);
    EXPECT_EQ(model().CoinSpinTime.GetValue(), spins);
    ASSERT_NO_FATAL_FAILURE(Finish());
  }
}

TEST_F(Wheel, ItsCloseButtonIsOnlyThereWhileItCloses) {
  Start(60);
  LandOn(1);
  Open();
  int offered = 0, soldWithoutIt = 0;
  auto lookOn = [&](double seconds) {
    for (double passed = 0; passed < seconds; passed += kLong) {
      bench.Step(1, kLong);
      if (!bench.CanTap("Turntable/Close")) {
        soldWithoutIt += !wheel().spin.IsNormal();
        continue;
      }
      ++offered;
      ASSERT_FALSE(wheel().IsBusy()) << "a tap would be lost";
    }
  };
  ASSERT_TRUE(bench.Tap("FREE"));
  ASSERT_NO_FATAL_FAILURE(lookOn(12));
  ASSERT_TRUE(bench.Tap("Buttons/Claim"));
  ASSERT_NO_FATAL_FAILURE(lookOn(12));  // the prize flies, and a better wheel comes
  EXPECT_GT(offered, 0);
  EXPECT_LE(soldWithoutIt, 1) << "it comes with the better wheel's price";
  Close();
}

TEST_F(Wheel, AKillWhileItTurnsKeepsThePriceAndThePrize) {
  Start(10, 250);
  Open();
  ASSERT_TRUE(bench.Tap("CoinSpin"));
  bench.Kill("map");
  EXPECT_EQ(InitScript::Gems(), 50);
  int bombs = PropsJson::Count(PropType::BombBallBoost);
  EXPECT_EQ(Journal().GetItemNum(BombBallBoost), 1);
  RetrieveManager::Instance().RetrieveItems();
  EXPECT_TRUE(bench.See("Reminder"));
  EXPECT_EQ(PropsJson::Count(PropType::BombBallBoost), bombs + 1);
  EXPECT_EQ(Journal().GetItemCount(), 0);
}

TEST_F(Wheel, OnEveryWheelAndAtEveryFrameRateThePointerRestsOnWhatIsPaid) {
  Start();
  const double kFrames[]{1 / 120.0, 1 / 45.0, 1 / 30.0, 0.1, 0.33};
  int turn = 0;
  for (const auto* row : SpinModel::Instance().SpinTemplateArray()) {
    SCOPED_TRACE(row->ID);
    LandOn(++turn % kWheelSlots);
    *TurntableControler::OtherTurntableId = row->ID;
    Open(TurntableType::Activity);
    EXPECT_EQ(wheel().spin.turntableUseFlag, row->ID);
    ASSERT_TRUE(wheel().Click(false, true));
    EXPECT_FALSE(wheel().Click(false, true));
    ItemPackage paid = Journal();
    ASSERT_TRUE(bench.StepUntil([] { return !IsTurning(); }, 8, kFrames[turn % std::size(kFrames)]));

    // By the places on the screen, whatever the angles say.
    TurntableUIPart& skin = *view().nowPart;
    auto nearest = [&](Vec2 place) {
      return *std::ranges::min_element(skin.areas, {},
                                       [&](auto& area) { return Distance(Vec2(area->object->Position()), place); });
    };
    Ref<TurntableArea> pointed = nearest(skin.pointer->object->ToWorld({0, -170}));
    EXPECT_EQ(pointed->areaNum, turn % kWheelSlots);
    EXPECT_EQ(nearest(skin.select->ToWorld({0, 170})), pointed);
    ASSERT_TRUE(pointed->GetImage());
    ItemPackage shown = pointed->prize.type == Jackpot ? WheelRules::GetJackPotReward(TurntableType::Activity)
                                                       : ItemPackage{pointed->prize};
    EXPECT_EQ(paid.ToString(), shown.ToString());
    int coins = InitScript::Gems();
    Finish();
    EXPECT_GE(InitScript::Gems(), coins + shown.coinNum());
    EXPECT_EQ(Journal().GetItemCount(), 0);
    ASSERT_TRUE(ComesToRest());
  }
}

TEST_F(Wheel, CoinSpinsGrowDearerAndTheFifthOpensTheChestOnceADay) {
  Start(10, 5000);
  LandOn(2);
  Open();
  int spin = 0;
  for (int price : {200, 200, 300, 400, 800, 800}) {
    int coins = InitScript::Gems();
    Spin("CoinSpin");
    EXPECT_EQ(InitScript::Gems(), coins - price + (++spin == 5 ? 200 : 0)) << spin;
    EXPECT_EQ(InitScript::GetUnlimitedLifeTime() > 0, spin >= 5);
  }
  Close();
  Scenes::Load("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(model().CoinSpinTime.GetValue(), 6);

  Calendar::SetNow(Calendar::LocalNow().AddDays(1));
  Start(10, 5000);
  Open();
  EXPECT_TRUE(bench.Shows("0/5"));
  Spin("CoinSpin");
  EXPECT_EQ(InitScript::Gems(), 4800);
  Close();
  Scenes::Load("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(model().CoinSpinTime.GetValue(), 1);
}

TEST_F(Wheel, TheFifthSpinsChestComesAlsoOnTheNextDay) {
  Start(10, 5000);
  model().CoinSpinTime.SetValue(4);
  LandOn(2);
  Open();
  ASSERT_TRUE(bench.Tap("CoinSpin"));
  int coins = InitScript::Gems(), won = Journal().coinNum();
  EXPECT_GE(won, 200);
  Calendar::SetNow(Calendar::LocalNow().AddDays(1));
  bench.Kill("map");
  RetrieveManager::Instance().RetrieveItems();
  EXPECT_TRUE(bench.See("Reminder"));
  EXPECT_EQ(InitScript::Gems(), coins + won);
  EXPECT_EQ(Journal().GetItemCount(), 0);
}

TEST_F(Wheel, WithoutTheCoinsTheShopOpensAndNothingIsCounted) {
  Start(10, 199);
  Open();
  ASSERT_TRUE(bench.Tap("CoinSpin"));
  EXPECT_TRUE(bench.StepUntil(MenuShop::CanMenuShop, 3));
  EXPECT_EQ(model().NormalCount(), 0);
  bench.Step(20, kLong);
  bench.Back();
  ASSERT_TRUE(bench.StepUntil([] { return !MenuShop::CanMenuShop(); }, 3));
  EXPECT_EQ(InitScript::Gems(), 199);
}

TEST_F(Wheel, AnAdvertSpinCanBeDoubledAndBeginsThePause) {
  Start();
  ASSERT_TRUE(LoadAdverts(bench));
  LandOn(1);
  Open();
  Spin("FREE");
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(WatchAdvert(bench, "Turntable/Spin"));
  EXPECT_NEAR(model().GetLeftTime(), 900, 10) << "a kill from here on doesn't spare it";
  ASSERT_TRUE(bench.See("100"));
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(WatchAdvert(bench, "Double"));
  EXPECT_TRUE(bench.See("200"));
  EXPECT_FALSE(bench.CanTap("Double"));
  EXPECT_EQ(Journal().coinNum(), 200);
  Finish();
  EXPECT_EQ(InitScript::Gems(), 300);
  EXPECT_EQ(Journal().GetItemCount(), 0);
  EXPECT_NEAR(model().GetLeftTime(), 900, 10);
  EXPECT_TRUE(bench.Shows("Left today: 3"));
  EXPECT_FALSE(bench.CanTap("Turntable/Spin"));

  Calendar::SetNow(Calendar::LocalNow().AddMinutes(10));
  Spin("CoinSpin");
  EXPECT_LE(model().GetLeftTime(), 300) << "a spin for coins doesn't begin it anew";
  Calendar::SetNow(Calendar::LocalNow().AddMinutes(5));
  EXPECT_TRUE(bench.StepUntil([&] { return bench.CanTap("Turntable/Spin"); }, 2));
}

TEST_F(Wheel, ASpinThatIsBoughtWaitsUntilItsWheelCanTakeIt) {
  Start();
  LandOn(1);
  ASSERT_TRUE(OpenStore(bench));
  auto buy = [&] {
    Store::Choose("sell");
    MenuShop::BuyItem(ShopItemType::TurntableChance);
    ASSERT_TRUE(bench.StepUntil([] { return model().IsHasStorageTurntable(ShopItemType::TurntableChance); }, 5));
  };
  buy();
  EXPECT_EQ(Preferences::GetText("TurntableStorageKey"), "33_1");
  Open();
  EXPECT_EQ(wheel().spin.turntableType, TurntableType::Activity);
  ASSERT_TRUE(bench.Tap("Turntable/Spin"));
  EXPECT_FALSE(Preferences::Has("TurntableStorageKey"));
  buy();  // while it turns
  Finish();
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(InitScript::Gems(), 100);
  EXPECT_EQ(Preferences::GetText("TurntableStorageKey"), "33_1");
}

TEST_F(Wheel, TheDaysOfferTurnsItIntoABetterWheelThatSellsSpins) {
  Start(60, 10000);
  ASSERT_TRUE(OpenStore(bench));
  LandOn(1);
  Open();
  Spin("FREE");
  EXPECT_EQ(wheel().spin.turntableType, TurntableType::Advanced_Upgrade);
  EXPECT_EQ(wheel().spin.turntableUseFlag, 1023);
  Spin("CoinSpin");
  EXPECT_EQ(InitScript::Gems(), 100 + 3000);
  ASSERT_TRUE(ComesToRest());

  Open();
  ASSERT_TRUE(bench.Tap("TransformBtn"));
  Finish();
  ASSERT_TRUE(bench.Tap("CoinSpin"));
  EXPECT_TRUE(bench.See("Turntable_Coin_Tip"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Turntable/Spin"));
  ASSERT_TRUE(bench.StepUntil([] { return IsTurning(); }, 5));
  Finish();
  EXPECT_EQ(InitScript::Gems(), 100 + 6000);
  EXPECT_FALSE(Preferences::Has("TurntableStorageKey"));
  ASSERT_TRUE(ComesToRest());

  LandOn(0);
  Open();
  Spin("CoinSpin");
  EXPECT_EQ(wheel().spin.turntableUseFlag, 1019);
}

TEST_F(Wheel, WhoTapsOnWhereFreeWasBuysNoSpinOfTheBetterWheel) {
  Start(60);
  ASSERT_TRUE(OpenStore(bench));
  Store::Choose("sell");
  LandOn(1);
  Open();
  Vec2 spin = Sight::Find("FREE").place;
  ASSERT_TRUE(bench.Tap("FREE"));
  ASSERT_TRUE(bench.Tap("Buttons/Claim", 15));
  for (int tap = 0; tap < 15; ++tap) {
    bench.Tap(spin);
    bench.Step(45);
    EXPECT_FALSE(IsTurning());
  }
  EXPECT_EQ(wheel().spin.turntableType, TurntableType::Advanced_Upgrade);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Turntable/Spin"));
  EXPECT_TRUE(bench.StepUntil([] { return IsTurning(); }, 5));
}

TEST_F(Wheel, AnEventsFreeSpinIsUsedUpInTheSaveOfItsDraw) {
  Start();
  HubFeatures::openWheel({.kind = TurntableType::Christmas2021, .freeSpin = [] { Preferences::SetInt("Used", 1); }});
  WaitForWheel();
  ASSERT_TRUE(bench.Tap("Turntable/Spin"));
  bench.Kill("map");
  EXPECT_EQ(Preferences::GetInt("Used"), 1);
  EXPECT_EQ(Journal().GetItemCount(), 1);
}

TEST_F(Wheel, TheEventsHubLeadsToIt) {
  Start();
  bench.Step(60);  // its button looks once a second whether a spin is free
  SortingBarSlotPanel::Instance()->OnClick(SortingBarSlotPanel::kEvents, false);
  ASSERT_TRUE(bench.See("Wheel_HubNote"));
  EXPECT_TRUE(World::Get().Find("ActivityTab_LuckySpin")->Find("Badge")->Active()) << "a free spin waits";
  bench.Step(20, kLong);
  ASSERT_TRUE(bench.Tap("Wheel_HubNote"));
  WaitForWheel();
  Close();
  EXPECT_TRUE(bench.See("Wheel_HubNote")) << "he finds the hub again";
}

TEST_F(Wheel, DatesChangeItsLookAndTheWheelItLeadsTo) {
  Calendar::SetNow(DateTime(2026, 12, 26, 12));
  SetEventDays("FestiveWheel", {2026, 12, 18}, {2027, 1, 1});
  SetEventDays("Past", {2026, 12, 1}, {2026, 12, 25});
  SetEventDays("Present", {2026, 12, 20}, {2026, 12, 26});
  Start(40);
  Open();
  EXPECT_EQ(wheel().spin.turntableUseFlag, 1006);
  EXPECT_TRUE(bench.Shows("0/5"));
  auto& periods = *wheel().object->Get<TurntableTimeSwitch>();
  periods.turntables = {{periods.targetImage->sprite, "Past", 1014}, {periods.targetImage->sprite, "Present", 1030}};
  periods.OnEnable();
  ASSERT_TRUE(bench.Tap("TransformBtn"));
  Finish();
  EXPECT_EQ(wheel().spin.turntableType, TurntableType::Christmas2021);
}

TEST_F(Wheel, ItsPromotionLeadsAMemberToTheWheelOnce) {
  Activities::RunOnly({"TurntablePopularize"});
  Start();
  Object::Create("Services")->Add<FirebaseInit>();
  ASSERT_TRUE(bench.StepUntil(FirebaseInit::IsInit, 5));
  ASSERT_TRUE(OpenStore(bench));
  Store::Choose("sell");
  MenuShop::BuyItem(ShopItemType::MembershipWeekly);
  ASSERT_TRUE(bench.StepUntil(MenuShop::HasBuyItem, 5));
  Scenes::Load("map");
  ASSERT_TRUE(bench.Tap("claimBtn"));
  ASSERT_TRUE(OpenStore(bench));
  WaitForWheel();
  EXPECT_TRUE(bench.CanTap("FREE")) << "a member has the day's free spin too";
  ASSERT_TRUE(bench.Tap("Turntable/Close"));
  ASSERT_TRUE(bench.Tap("SUBSCRIPTION"));
  ASSERT_TRUE(bench.See("Member_Title"));
  EXPECT_FALSE(IsOpen());
  ClosePanel();
  Scenes::Load("map");
  EXPECT_TRUE(ComesToRest());
}

}  // namespace

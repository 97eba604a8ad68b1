// The moles in the running game, by real taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "ads/tests/support/AdvertBench.h"
#include "engine/app/Sight.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Input.h"
#include "events/whackamole/WhackAMoleActivity.h"
#include "events/whackamole/panels/MoleHoleManager.h"
#include "events/whackamole/rules/WhackAMoleModel.h"
#include "map/tests/support/MapTest.h"
#include "shop/tests/support/StoreBench.h"

namespace {

constexpr const char* kButton = "WhackAMoleButton";
const DateTime kFirstDay(2031, 3, 3), kLastDay(2031, 3, 16), kEnd = kLastDay.AddDays(1);

class WhackAMole : public MapTest {
 protected:
  WhackAMole() {
    Activities::RunOnly({WhackAMoleActivity::kName});
    SetEventDays(WhackAMoleActivity::kName, kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", 36);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }

  // With the three hammers of the welcome.
  void Join(DateTime now = kFirstDay.AddHours(12)) {
    Enter(now);
    ASSERT_TRUE(bench.Tap("CLAIM"));
    ASSERT_TRUE(ComesToRest());
  }
  void StartGame() {
    ASSERT_TRUE(bench.Tap("Body/Start"));
    ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Hole4") && !Out().empty(); }, 10));
  }

  // The holes with a mole in them.
  static std::vector<MoleHoleManager*> Out() {
    std::vector<MoleHoleManager*> out;
    for (int i = 0; i < 9; ++i) {
      Object* hole = World::Get().Find(Str("Hole", i));
      auto* mole = hole ? hole->Get<MoleHoleManager>() : nullptr;
      MoleHoleType type = mole && mole->Shown().IsHittable() ? mole->Shown().type : MoleHoleType::None;
      if (type == MoleHoleType::Mole || type == MoleHoleType::HelmetMole) out.push_back(mole);
    }
    return out;
  }
  // A finger on each of them, all in one frame.
  void HitAll() {
    std::vector<MoleHoleManager*> out = Out();
    for (size_t finger = 0; finger < out.size(); ++finger)
      Input::Press(Sight::ReachOf(*out[finger]->object).place, static_cast<int>(finger));
    bench.Step();
    for (size_t finger = 0; finger < out.size(); ++finger) Input::Release(static_cast<int>(finger));
    bench.Step();
  }
};

TEST_F(WhackAMole, EachHitPaysAtThePressAndAKillTakesNothingBack) {
  ASSERT_NO_FATAL_FAILURE(Join());
  EXPECT_EQ(WhackAMoleModel::HammerNum(), 3);
  ASSERT_TRUE(bench.Tap(kButton));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Body/Start"));
  bench.Step(60);
  bench.Kill("map");  // while the numbers count
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(WhackAMoleModel::HammerNum(), 3);
  ASSERT_TRUE(bench.Tap(kButton));
  int coins = InitScript::Gems();
  ASSERT_NO_FATAL_FAILURE(StartGame());
  EXPECT_EQ(WhackAMoleModel::HammerNum(), 0);

  ASSERT_TRUE(bench.StepUntil([] { return Out().size() >= 2; }, 20));
  for (int hit = 0; hit < 2; ++hit) {  // a helmet takes two
    HitAll();
    bench.Step(5);
  }
  int won = InitScript::Gems() - coins;
  EXPECT_GE(won, 2);
  bench.Back();  // leads nowhere now
  bench.Step(60);
  ASSERT_TRUE(bench.CanTap("Hole4"));

  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(InitScript::Gems(), coins + won);
  EXPECT_EQ(WhackAMoleModel::HammerNum(), 0);
}

TEST_F(WhackAMole, AGameThatTheEndOvertakesIsFinishedAndNothingMoreIsSold) {
  ASSERT_NO_FATAL_FAILURE(Join());
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_NO_FATAL_FAILURE(StartGame());
  Calendar::SetNow(kEnd.AddHours(1));
  for (int i = 0; i < 400 && !bench.Shows("WhackAMole_TimeUp"); ++i) {
    HitAll();
    bench.Step(12);
  }
  int after = InitScript::Gems();
  EXPECT_GT(after, coins + 10);
  bench.Step(150);
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.See(Str(after)));
  EXPECT_EQ(InitScript::Gems(), after) << "the sum is only shown";
  EXPECT_FALSE(bench.CanTap("More"));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  EXPECT_TRUE(ComesToRest());
}

TEST_F(WhackAMole, OnTheLastDayOnlyWhoHasEnoughIsToldToUseHisHammers) {
  ASSERT_NO_FATAL_FAILURE(Join());
  for (auto [hammers, words] : {std::pair{2, "Event_LastChance"}, {3, "WhackAMole_LastChanceWithItems"}}) {
    WhackAMoleModel::AddHammer(hammers - WhackAMoleModel::HammerNum());
    Enter(kEnd.AddHours(hammers == 2 ? -20 : -3));
    EXPECT_TRUE(bench.See(words)) << hammers;
  }
}

TEST_F(WhackAMole, MoreHammersComeFourWays) {
  ASSERT_NO_FATAL_FAILURE(Join());
  ASSERT_TRUE(OpenStore(bench));
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(bench.Tap(kButton));
  EXPECT_TRUE(bench.See("3")) << "whole hammers, not their pieces";
  ASSERT_TRUE(bench.Tap("More"));
  bench.Step(60);
  ASSERT_TRUE(WatchAdvert(bench, "Watch"));
  bench.Step(180);
  EXPECT_EQ(WhackAMoleModel::HammerNum(), 4);
  EXPECT_FALSE(bench.CanTap("Watch")) << "once an hour";
  Calendar::SetNow(kFirstDay.AddHours(14));
  EXPECT_TRUE(bench.StepUntil([&] { return bench.CanTap("Watch"); }, 5));

  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Buy"));
  bench.Step(60);
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("Price"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(WhackAMoleModel::HammerNum(), 13);
  EXPECT_EQ(InitScript::Gems(), coins + 7500);

  ASSERT_TRUE(bench.Tap("Spin"));
  ASSERT_TRUE(bench.See("Wheel_Mole"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Turntable/Close"));
  ASSERT_TRUE(bench.Tap("Play"));
  EXPECT_EQ(OfferedLevel(), 36);
}

}  // namespace

// The map's piñatas in the running game, by real taps.
#include "activities/frame/Activities.h"
#include "ads/tests/support/AdvertBench.h"
#include "engine/app/Sight.h"
#include "engine/objects/World.h"
#include "engine/ui/Input.h"
#include "events/pinata/map/RoadHogPinataManager.h"
#include "events/pinata/smash/PinataMainManager.h"
#include "map/tests/support/MapTest.h"
#include "ui/shell/tests/support/TapsInARow.h"

namespace {

class Pinata : public MapTest {
 protected:
  Pinata() {
    Activities::RunOnly({RoadHogPinataManager::kName});
    Preferences::SetInt("GuideAndUserLogin", 1);
  }

  static PinataMainManager* Game() {
    RoadHogPinataManager* pinatas = RoadHogPinataManager::Instance();
    return pinatas ? pinatas->PinataGameManager() : nullptr;
  }
  // Past the lessons.
  void OpenYard(int level, int sticks = 5) {
    for (const char* lesson : {"GuideAndPinata", "ShowPinataHpGuide"}) Preferences::SetInt(lesson, 1);
    Preferences::SetInt("RoadPinataStrikeAbleCount", sticks - 5);
    Preferences::SetInt("NowLevel", level);
    bench.Restart("map");
    ASSERT_NO_FATAL_FAILURE(EnterYard());
  }
  void EnterYard(const char* greeting = "Pinata_Start") {
    ASSERT_TRUE(bench.See(greeting));
    ASSERT_TRUE(bench.Tap("Go"));
    ASSERT_TRUE(bench.StepUntil([] { return Game() && !Game()->HasEnded(); }, 10));
    bench.Step(60);
  }
  // When the pointer moves, and is where he wants it.
  void Strike(bool isCritical) {
    constexpr double kNearTheMiddle = 39;  // pixels
    int sticks = PinataModel::StickAbleCount();
    double last = 0;
    for (int frame = 0; frame < 1200; ++frame, bench.Step()) {
      double place = World::Get().Find("Marker")->LocalPosition().x;
      bool isMoving = std::exchange(last, place) != place;
      if (!isMoving || (std::abs(place) < kNearTheMiddle) != isCritical) continue;
      if (!bench.CanTap("Strike")) continue;
      Input::Press(Sight::ReachOf(*World::Get().Find("Strike")).place);
      bench.Step();
      Input::Release();
      bench.Step();
      EXPECT_EQ(PinataModel::StickAbleCount(), sticks - 1) << "at the press";
      return;
    }
    FAIL() << "the pointer never came there";
  }
  static int HitPoints() { return Preferences::GetInt("RoadPinataHp"); }
};

TEST_F(Pinata, HangsBeforeTheNextLevelAndTeachesTwice) {
  StartAt(24);
  ComeBackFromWin(24, 3);
  ASSERT_NO_FATAL_FAILURE(EnterYard());
  EXPECT_EQ(PinataModel::StickAbleCount(), 5);
  ASSERT_TRUE(bench.See("Click here to hit the Piñata."));
  ASSERT_TRUE(bench.Tap("Strike"));
  EXPECT_EQ(PinataModel::StickAbleCount(), 4);
  ASSERT_TRUE(bench.See("Keep the pointer closer to the center to get a more powerful hit!"));
  ASSERT_TRUE(bench.Tap("OK"));
  int hitPoints = HitPoints();
  ASSERT_TRUE(bench.Tap("Strike"));
  EXPECT_EQ(HitPoints(), hitPoints - 1000) << "a sure critical hit";
  bench.Step(120);
  Strike(true);
  if (!PinataModel::IsFinished(25)) {
    bench.Step(120);
    Strike(true);
  }
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(OfferedLevel(), 25);
}

TEST_F(Pinata, WhoStrikesOnUnderItsSecondLessonEndsThatAndHits) {
  StartAt(24);
  ComeBackFromWin(24, 3);
  ASSERT_NO_FATAL_FAILURE(EnterYard());
  Vec2 strike = Sight::ReachOf(*World::Get().Find("Strike")).place;
  ASSERT_TRUE(bench.Tap("Strike"));
  ASSERT_TRUE(bench.See("Keep the pointer closer to the center to get a more powerful hit!"));
  bench.Step(30);
  int hitPoints = HitPoints();
  for (int tap = 0; tap < 2; ++tap) {
    bench.Tap(strike);
    bench.Step(30);
  }
  EXPECT_EQ(HitPoints(), hitPoints - 1000);
}

TEST_F(Pinata, KeepsWhatWasWonWhenItIsKilledAndBreaksOnce) {
  int coins = InitScript::Gems();
  ASSERT_NO_FATAL_FAILURE(OpenYard(25));
  Strike(true);
  bench.Step(120);
  Strike(false);
  bench.Step(120);
  EXPECT_EQ(HitPoints(), 900);
  int won = InitScript::Gems() - coins;
  EXPECT_EQ(won, 10 + 12);

  bench.Kill("map");
  ASSERT_NO_FATAL_FAILURE(EnterYard("Pinata_Again"));
  EXPECT_EQ(PinataModel::StickAbleCount(), 3) << "no new ones";
  EXPECT_EQ(HitPoints(), 900);
  EXPECT_EQ(InitScript::Gems(), coins + won);
  Strike(true);
  EXPECT_EQ(InitScript::Gems(), coins + won + 430);
  EXPECT_TRUE(PinataModel::IsFinished(25));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(InitScript::Gems(), coins + won + 430) << "the sum is only shown";
  EXPECT_EQ(PinataModel::StickAbleCount(), 2) << "for the next one";
  bench.Restart("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(bench.Shows("Pinata_Start"));
}

TEST_F(Pinata, PromisesARandomPropBeforeItIsDrawn) {
  RoadHogPinataLevelData pinata{.smashReward = {{TotalItemType::RandomProp, 1}}};
  EXPECT_EQ(PinataModel::SmashReward(pinata).GetItemNum(TotalItemType::RandomProp), 1);
}

TEST_F(Pinata, ShowsWhatWasWonWhenTheOfferOfSticksHasGone) {
  ASSERT_NO_FATAL_FAILURE(OpenYard(55));
  for (int hit = 0; hit < 5; ++hit) {
    Strike(false);
    bench.Step(120);
  }
  ASSERT_TRUE(bench.See("Pinata_NoSticks"));
  ASSERT_TRUE(bench.Tap("Panel/Close"));
  ASSERT_TRUE(bench.StepUntil([&] { return bench.Shows("CLAIM"); }, 5));
  EXPECT_FALSE(bench.Shows("Pinata_NoSticks"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_TRUE(PinataModel::IsFinished(55));
}

TEST_F(Pinata, ItsShopSellsNothingToTapsInARow) {
  ASSERT_NO_FATAL_FAILURE(OpenYard(55));
  ASSERT_TRUE(LoadAdverts(bench));
  for (double pause : TapsInARow::kPauses) {
    SCOPED_TRACE(pause);
    Preferences::SetInt("RoadPinataStrikeAbleCount", 1);
    InitScript::Instance()->AddGems(1000);
    Strike(false);
    ASSERT_TRUE(bench.See("Pinata_NoSticks"));
    bench.Step(60);
    int coins = InitScript::Gems();
    TapsInARow::At(bench, Sight::Find("SHOP").place, pause);
    EXPECT_EQ(InitScript::Gems(), coins);
    ASSERT_TRUE(bench.Tap("Buy", 1.5));
    EXPECT_EQ(InitScript::Gems(), coins - 1000);
    bench.Step(120);
  }
}

TEST_F(Pinata, PaysItsHitsAlsoToWhoHasNoSticksLeft) {
  ASSERT_NO_FATAL_FAILURE(OpenYard(55));
  ASSERT_TRUE(LoadAdverts(bench));
  int coins = InitScript::Gems();
  for (int hit = 0; hit < 5; ++hit) {
    Strike(false);
    bench.Step(120);
  }
  int won = 10 + 12 + 14 + 16 + 18;
  EXPECT_EQ(InitScript::Gems(), coins + won);
  EXPECT_EQ(HitPoints(), 1500);
  ASSERT_TRUE(bench.See("Pinata_NoSticks"));
  ASSERT_TRUE(WatchAdvert(bench, "Watch"));
  bench.Step(180);
  EXPECT_EQ(PinataModel::StickAbleCount(), 1);
  Strike(false);
  ASSERT_TRUE(bench.See("Pinata_NoSticks"));
  EXPECT_FALSE(bench.CanTap("Watch")) << "once a visit";

  InitScript::Instance()->AddGems(1000);
  int rich = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("Buy"));
  bench.Step(180);
  EXPECT_EQ(InitScript::Gems(), rich - 1000);
  EXPECT_EQ(PinataModel::StickAbleCount(), 5);

  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(bench.Tap("QUIT"));
  ASSERT_TRUE(bench.See("CLAIM"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(InitScript::Gems(), rich - 1000);
  EXPECT_TRUE(PinataModel::IsFinished(55));
  EXPECT_EQ(PinataModel::StickAbleCount(), 5);
}

TEST_F(Pinata, StaysWhenTheBackKeyAnswersWhetherToLeave) {
  ASSERT_NO_FATAL_FAILURE(OpenYard(55));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(bench.See("QUIT"));
  bench.Step(60);
  bench.Back();
  bench.Step(60);
  ASSERT_FALSE(bench.Shows("QUIT") || PinataModel::IsFinished(55));
  Strike(false);
}

}  // namespace

// The garden and Halloween in the running game, by real taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/MenuPlay.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/kit/PanelTheme.h"

namespace {

const DateTime kFirstDay(2031, 2, 19), kLastDay(2031, 3, 19), kNoon = kFirstDay.AddHours(12);

class Stages : public MapTest {
 protected:
  Stages(const std::string& event, const std::string& position, DateTime firstDay, DateTime lastDay)
      : position_(position) {
    Activities::RunOnly({event});
    SetEventDays(event, firstDay, lastDay);
    Preferences::SetInt("NowLevel", 60);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }
  // With so many levels won, through the welcome to the first level that is offered.
  void Play(DateTime now, int won) {
    Preferences::SetInt(position_, won);
    Enter(now);
    ASSERT_TRUE(bench.Tap("PLAY"));
    bench.Step(60);  // a guide darkens the page
    ASSERT_TRUE(bench.Tap("Start"));
    ASSERT_GE(OfferedLevel(), 100076);
    StartLevel();
  }
  int Won() const { return Preferences::GetInt(position_); }

  void StartLevel() {
    ASSERT_TRUE(bench.Tap("PlayButton"));
    ASSERT_TRUE(Wanderer().ReachFirstTurn());
  }
  void Win() { ASSERT_TRUE(Wanderer().WinAtOnce()); }
  // Away from the win screen.
  void ComeBack() {
    ASSERT_TRUE(Wanderer().AdvanceUntil([] { return Scenes::ActiveName() == "map"; }, 0));
  }

 private:
  std::string position_;
};

class Garden : public Stages {
 protected:
  Garden() : Stages("EdensGarden", "EdensGardenGameNowLevel", kFirstDay, kLastDay) {}
};

class Halloween : public Stages {
 protected:
  Halloween() : Stages("Halloween", "HalloweenNowLevel", kEve, DateTime(2031, 11, 3)) {}
  static inline const DateTime kEve{2031, 10, 18};
};

TEST_F(Halloween, ItsPackagesStandOnTheBarsShopPageWhileItRuns) {
  for (bool runs : {true, false}) {
    Preferences::SetInt("IsGetUpdateReward_Halloween", 1);
    Enter(runs ? kEve.AddHours(12) : kEve.AddDays(60));
    ASSERT_TRUE(Wanderer().Advance(0));
    ASSERT_TRUE(bench.Tap("Slots/Shop"));
    bench.Step(90);
    EXPECT_EQ(bench.Shows("Halloween_Package3"), runs);
    EXPECT_TRUE(bench.CanTap("Buy"));
  }
}

TEST_F(Garden, LeadsFromLevelToLevel) {
  Play(kNoon, 0);
  Win();
  EXPECT_EQ(Won(), 1);
  ComeBack();
  EXPECT_GE(OfferedLevel(), 100077) << "the page comes back, and offers the next by itself";
  ASSERT_TRUE(bench.See("LEVEL 2"));
  EXPECT_EQ(MenuPlay::OfHub()->theme->headImage->sprite->name, "Orchard") << "no land of the map";
  StartLevel();
  ASSERT_TRUE(bench.Tap("Pause"));
  ASSERT_TRUE(bench.Tap("Quit"));
  ASSERT_TRUE(bench.Tap("MenuQuit/Quit"));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Start"); }, 20)) << "who gives up sees the path again";
  EXPECT_EQ(Won(), 1);
}

TEST_F(Garden, AFullStagePaysOnceHoweverItsCeremonyEnds) {
  Play(kNoon, 2);
  Win();
  ComeBack();
  int coins = InitScript::Gems();
  bench.Step(150);  // the apple flies
  Enter(kNoon.AddHours(1));
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() > coins; }, 20));
  EXPECT_EQ(InitScript::Gems(), coins + 200);
  Enter(kNoon.AddHours(2));
  bench.Step(300);
  EXPECT_EQ(InitScript::Gems(), coins + 200);
}

TEST_F(Garden, PaysAlsoWhatWasWonInItsLastMinutes) {
  Play(kLastDay.AddHours(23.95), 2);
  Win();
  Calendar::SetNow(kLastDay.AddHours(24.1));
  ComeBack();
  bench.Step(10);
  int coins = InitScript::Gems();
  EXPECT_GE(coins, 200);
  ASSERT_TRUE(bench.Tap("CLAIM", 10));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.Shows("See you next spring!"); }, 20));
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  EXPECT_EQ(PlayMode::Played().number, 60);
  EXPECT_EQ(PlayMode::Played().owner + PlayMode::Played().scenery, "");
}

TEST_F(Garden, IsLeftInPeaceOnceAllIsWon) {
  Preferences::SetInt("EdensGardenRewardHasGet", 4);
  Play(kNoon, 20);
  Win();
  ComeBack();
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("CLAIM") || bench.Shows("Everything is in bloom"); }, 30));
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return bench.Shows("Everything is in bloom"); }, 0));
  bench.Step(40);
  ASSERT_TRUE(bench.Tap("OK"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(bench.CanTap("EdensGardenMapButton"));
  Enter(kLastDay.AddHours(12));
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(bench.CanTap("EdensGardenMapButton"));
}

TEST_F(Halloween, HasItsOwnMusicSceneryAndWinScreenAndPaysNoCoins) {
  Play(kEve.AddHours(12), 2);
  bench.Step(200);
  EXPECT_EQ(SoundBase::Instance()->currentBgType, AudioKind::HALLOWEEN_GAME);
  int coins = InitScript::Gems();
  Win();
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("OK"));
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 20));
  EXPECT_EQ(InitScript::Gems(), coins);
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == coins + 200; }, 20)) << "the stage's prize";
}

TEST_F(Halloween, KeepsItsButtonOnceAllIsWonAndSaysSo) {
  Preferences::SetInt("HalloweenNowLevel", 21);
  Preferences::SetInt("HalloweenRewardHasGet", 5);
  Enter(kEve.AddHours(12));
  ASSERT_TRUE(ComesToRest());
  EXPECT_TRUE(bench.Shows("END"));
  ASSERT_TRUE(bench.Tap("HalloweenActivityGameEntrance"));
  EXPECT_TRUE(bench.See("Congratulations on passing all levels"));
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  EXPECT_TRUE(bench.See("Finished"));
}

TEST_F(Halloween, SellsItsPackagesOnTopOfTheShop) {
  Enter(kEve.AddHours(12));
  ASSERT_TRUE(bench.Tap("Close"));
  bench.Step(60);
  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_TRUE(OpenStore(bench));
  Store::Choose("sell");
  MenuManager::Instance()->OpenNormalShop();
  bench.Step(60);
  EXPECT_TRUE(bench.Shows("Candy Pumpkin") && bench.Shows("Pumpkin Party"));
  EXPECT_FALSE(bench.Shows("Candy Patch"));
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("Halloween3/Buy"));
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == coins + 20000; }, 10));
}

}  // namespace

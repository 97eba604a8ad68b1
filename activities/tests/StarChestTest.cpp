#include "activities/starchest/StarChest.h"

#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "activities/tests/support/LateBundle.h"
#include "economy/InitScript.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/player/CommonModel.h"
#include "level/tests/support/Wanderer.h"
#include "map/LevelsMap.h"

namespace {

class StarChests : public testing::Test {
 protected:
  // At level 3, with those stars spread over later ones.
  void StartWith(int stars, int opened, bool isExplained = true) {
    Activities::RunOnly({"StarChest"});
    Preferences::SetInt("NowLevel", 3);
    Preferences::SetInt("PreviousBoxIndex", opened);
    if (isExplained) StarChest::SetExplained();
    for (int level = 1; stars > 0; level += level == 2 ? 2 : 1, stars -= 3)
      CommonModel::Instance().SetLevelStarsCount(level, std::min(stars, 3));
    bench.Restart("menu");
  }
  static int Opened() { return Preferences::GetInt("PreviousBoxIndex"); }

  bool OpensOne() {
    return bench.StepUntil([&] { return bench.CanTap("MenuStarChest/Open"); }, 5) && bench.Tap("MenuStarChest/Open");
  }

  TestBench bench{"menu"};  // his first start is behind him
};

TEST_F(StarChests, TheTwentiethStarOpensOneOnTheWinScreenAndAKillKeepsItOnce) {
  StartWith(59, 2);
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("Win_StarChest"); }, 1));
  EXPECT_TRUE(bench.See("19 / 20"));
  ItemPackage prize = StarChest::NextPrize();
  double unlimited = InitScript::GetUnlimitedLifeTime();
  ASSERT_TRUE(OpensOne());
  EXPECT_EQ(Opened(), 3);
  bench.Step(20);
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Opened(), 3);
  EXPECT_EQ(StarChest::StarsInChest(), CommonModel::Instance().GetLevelStarsCount(3) - 1);
  EXPECT_NEAR(InitScript::GetUnlimitedLifeTime() - unlimited, prize.timeNum() * 60, 60);
}

TEST_F(StarChests, AfterTheChestTheBarGoesOnAndSoDoesThePlayer) {
  StartWith(19, 0, false);  // a full one is opened, not explained
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("Win_StarChest"); }, 1));
  ASSERT_TRUE(OpensOne());
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("MenuWin/Claim"); }, 10)) << "that was the only tap";
  EXPECT_TRUE(bench.See(Str(StarChest::StarsInChest(), " / 20")));
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Opened(), 1);
  EXPECT_TRUE(StarChest::IsExplained());
}

TEST_F(StarChests, ATapOnTheTileShowsWhatIsInside) {
  StartWith(7, 0);
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("Rewards/StarChest"); }, 1));
  EXPECT_TRUE(bench.See(Str(StarChest::StarsInChest(), " / 20")));
  ASSERT_TRUE(bench.Tap("Rewards/StarChest"));
  EXPECT_TRUE(bench.See("Collect more stars to open the chest!"));
  ASSERT_TRUE(bench.Tap("MenuStarChest/Close"));
  EXPECT_TRUE(bench.Tap("MenuWin/Claim"));
}

TEST_F(StarChests, ThoseThatWereMissedArePaidOnTheMapAndFewerStarsTakeNoneBack) {
  StartWith(65, 1);
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Opened(), 3);

  for (int level = 4; level < 15; ++level) CommonModel::Instance().SetLevelStarsCount(level, 0);
  ASSERT_TRUE(Wanderer().Advance(1));
  EXPECT_EQ(Opened(), 3);
}

TEST_F(StarChests, TheyArePaidAlsoWhereTheMapsOwnBundleIsMissing) {
  RemoteSettings::Pretend().values = {{"If_Use_Review_StarChest", "true"}};  // its dialog is in that bundle
  StartWith(65, 1);
  LateBundle("mapui").RestartOnMap(bench);
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Opened(), 3);
  while (bench.TakeError("of the bundle \"mapui\" can't be loaded")) {
  }
}

TEST_F(StarChests, AnOldPlayerIsToldOfIt) {
  StartWith(7, 0, false);
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("MenuWin/Claim"); }, 1));
  EXPECT_TRUE(bench.See("Collect more stars to open the chest!"));
}

TEST_F(StarChests, OnTheMapItsGuideLeadsToItsRow) {
  RemoteSettings::Pretend().values = {{"If_Show_StarChest_Map", "true"}};
  StartWith(7, 0, false);
  ASSERT_TRUE(bench.See("Collect more stars to open the chest!"));
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("ActivityTab_StarChest"); }, 0));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_StarChest"));
  ASSERT_TRUE(bench.Tap("MenuStarChest/Close"));
  EXPECT_TRUE(bench.See("7 / 20"));

  bench.Restart("menu");
  ASSERT_TRUE(Wanderer().Advance(1));
  EXPECT_GT(StarChest::StarsInChest(), 7);
  EXPECT_EQ(Preferences::GetInt("TotalStars"), StarChest::TotalStars());
}

}  // namespace

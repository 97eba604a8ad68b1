// The rules, without a panel.
#include "events/hattrick/rules/HatLadder.h"

#include <gtest/gtest.h>

#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "engine/store/Preferences.h"

namespace {

class Ladder : public testing::Test {
 protected:
  static void GiveHats(int hats) { InitScript::SetItemTypeNum(TotalItemType::HatTrick_Hat, hats); }
  static void SetClown(int level, float chance) {
    ConfigManager::Instance().BackupStorage(Str("HatTrick_FailChanceLevel_", level), chance);
  }
  // A hat for a level.
  static HatLadder::Reveal PlayOnce() {
    EXPECT_TRUE(HatLadder::Pay());
    return HatLadder::PickHat().value();
  }

  TestBench bench{"menu"};
};

TEST_F(Ladder, PaysAPrizeALevelAndAChestAtTheEndOfAStage) {
  GiveHats(1);
  EXPECT_FALSE(HatLadder::PickHat()) << "nothing was paid";
  std::vector<SubItemData> prizes = HatLadder::Prizes();
  ASSERT_EQ(prizes.size(), 3u);
  EXPECT_EQ(HatLadder::Prizes(), prizes) << "drawn once";
  ASSERT_TRUE(HatLadder::Pay());
  EXPECT_FALSE(HatLadder::Pay());
  HatLadder::Reveal pick = HatLadder::PickHat().value();
  EXPECT_EQ(std::ranges::count(prizes, pick.prize.value().items.GetFirstItem()), 1);
  EXPECT_FALSE(pick.climb.endsStage);
  EXPECT_EQ(HatLadder::Level(), 2);
  EXPECT_EQ(HatLadder::Hats(), 0);
  EXPECT_FALSE(HatLadder::Pay()) << "without a hat";

  GiveHats(2);
  HatLadder::GoTo(5);
  EXPECT_EQ(PlayOnce().climb.chest.items.coinNum(), 30);
  HatLadder::GoTo(25);
  HatLadder::Climb last = PlayOnce().climb;
  EXPECT_EQ(last.chest.items.coinNum(), 150);
  EXPECT_EQ(last.lastPrize.items.coinNum(), 200);
  EXPECT_TRUE(HatLadder::IsComplete());
}

TEST_F(Ladder, TheClownSendsHimBackOrIsPaidAndTheNextPlayIsSure) {
  for (int level : {8, 9}) SetClown(level, 1);
  GiveHats(9);
  HatLadder::GoTo(8);
  EXPECT_FALSE(PlayOnce().prize);
  EXPECT_EQ(HatLadder::Now(), HatLadder::kClown);
  EXPECT_FALSE(HatLadder::Pay());
  HatLadder::FallBack();
  EXPECT_EQ(HatLadder::Level(), 6);
  HatLadder::GoTo(8);
  EXPECT_TRUE(PlayOnce().prize);
  EXPECT_FALSE(PlayOnce().prize);

  int price = HatLadder::PriceOfClimbing();
  EXPECT_EQ(HatLadder::ClimbForCoins().level, 9);
  EXPECT_EQ(HatLadder::Level(), 10);
  EXPECT_GT(HatLadder::PriceOfClimbing(), price);
  for (int more = 0; more < 9; ++more) HatLadder::ClimbForCoins();
  EXPECT_EQ(HatLadder::PriceOfClimbing(), 2900) << "as the last row says";
}

TEST_F(Ladder, BeginsAgainInTheSecondSeason) {
  GiveHats(2);
  HatLadder::GoTo(12);
  ASSERT_TRUE(HatLadder::Pay());
  HatLadder::BeginSecondSeason();
  EXPECT_EQ(HatLadder::Level(), 1);
  EXPECT_EQ(HatLadder::Now(), HatLadder::kReady);
  EXPECT_EQ(HatLadder::Hats(), 2) << "the paid hat wasn't used";
  HatLadder::GoTo(3);
  HatLadder::BeginSecondSeason();
  EXPECT_EQ(HatLadder::Level(), 3);
}

// Who never pays the clown. A week's hats bring little, and most of the ladder.
TEST_F(Ladder, IsTunedForAWeek) {
  constexpr int kPlayers = 50, kHatsOfAWeek = 28;
  double coins = 0, items = 0, hatsForAll = 0;
  for (int player = 0; player < kPlayers; ++player) {
    Preferences::Together together;  // one save a player, for speed
    HatLadder::GoTo(1);
    for (int hats = 1; !HatLadder::IsComplete(); ++hats, ++hatsForAll) {
      GiveHats(1);
      HatLadder::Reveal pick = PlayOnce();
      if (!pick.prize) HatLadder::FallBack();
      if (!pick.prize || hats > kHatsOfAWeek) continue;
      ItemPackage paid = pick.prize->items + pick.climb.chest.items + pick.climb.lastPrize.items;
      coins += paid.coinNum();
      for (int count : paid.GetBoosts()) items += count;
      for (int count : paid.GetProps()) items += count;
    }
  }
  EXPECT_NEAR(hatsForAll / kPlayers, 33, 2);
  EXPECT_NEAR(coins / kPlayers, 1000, 150);
  EXPECT_NEAR(items / kPlayers, 12, 2);
}

}  // namespace

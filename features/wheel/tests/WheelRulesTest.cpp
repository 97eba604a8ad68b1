#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/time/Random.h"
#include "features/wheel/skins/TitleCurve.h"
#include "features/wheel/tests/WheelTest.h"

namespace {

using enum TotalItemType;
using WheelRule = WheelTest;

TEST_F(WheelRule, FewLivesChooseTheWheelAndTheSlot) {
  Start();
  InitScript::SetLifes(3);
  EXPECT_EQ(WheelRules::WheelOf(TurntableType::Normal), 1003);
  std::vector<SubItemData> prizes = WheelRules::PrizesOf(1003);
  EXPECT_EQ(prizes[2], SubItemData(Life, 5));
  std::swap(prizes[0], prizes[3]);
  EXPECT_EQ(WheelDraw::RandomPrize(TurntableType::Normal, prizes, {}), 3);
  EXPECT_EQ(WheelDraw::RandomPrize(TurntableType::Advanced_Upgrade, prizes, {}), 0);

  InitScript::SetLifes(5);
  EXPECT_EQ(WheelRules::WheelOf(TurntableType::Normal), 1005);
  EXPECT_EQ(WheelRules::PrizesOf(1003)[2], SubItemData(Coin, 100));
}

TEST_F(WheelRule, WhatNobodyTakesByNowIsCoinsOnItsDisc) {
  Start();
  EXPECT_EQ(WheelRules::PrizesOf(1027)[0], SubItemData(Coin, 250)) << "five hats";
  EXPECT_EQ(WheelRules::PrizesOf(1005)[0].type, Jackpot);
  EventItems::Add({.item = HatTrick_Hat, .event = "Millinery"});
  Activities::SetRunning("Millinery", true);
  EXPECT_EQ(WheelRules::PrizesOf(1027)[0], SubItemData(HatTrick_Hat, 5));
}

TEST_F(WheelRule, TheBoostMakesTheJackpotLikelierTwentyTimes) {
  Start();
  std::vector<SubItemData> prizes = WheelRules::PrizesOf(1005);
  std::vector<float> weights{20, 250, 130, 150, 130, 120, 100, 100};
  auto draw = [&] { return WheelDraw::RandomPrize(TurntableType::Normal, prizes, weights); };
  EXPECT_EQ(draw(), 0);
  constexpr int kDraws = 100'000;
  std::array<double, kWheelSlots> shares{};
  for (int i = 0; i < kDraws; ++i) {
    Preferences::SetInt("TurntableTotalCoinMaxGet", 0);
    model().SetCoinExaraProbability(0.1f);
    int slot = draw();
    shares[slot] += 1.0 / kDraws;
    ASSERT_FLOAT_EQ(model().CoinExaraProbability(), slot == 0 ? 0 : 0.125f);
  }
  for (int slot = 0; slot < kWheelSlots; ++slot)
    EXPECT_NEAR(shares[slot], (slot == 0 ? 120 : weights[slot] * 0.9) / 1002, 0.005) << slot;

  Preferences::SetInt("TurntableTotalCoinMaxGet", 20);
  model().SetCoinExaraProbability(1.7f);
  weights = {0, 0, 0, 5, 0, 0, 0, 0};
  EXPECT_EQ(draw(), 3);
  EXPECT_EQ(model().CoinExaraProbability(), 1);
}

TEST_F(WheelRule, TheOddSlotsOfWheelSixteenMoveOnAtEachOpening) {
  Start();
  for (int type : {1004, 1005, 1006, 1003, 1004})
    EXPECT_EQ(WheelRules::PrizesOf(16)[5], SubItemData(TotalItemType{type}, 5));
}

TEST_F(WheelRule, WhatIsDrawnIsNoPrizeThatTheWheelHasAnyway) {
  Start();
  for (int opening = 0; opening < 30; ++opening)
    EXPECT_EQ(std::ranges::count(WheelRules::PrizesOf(1005), ElfBoost, &SubItemData::type), 1);
}

TEST_F(WheelRule, ADamagedOrATakenSpinCostsNoOtherStoredOne) {
  const std::pair<const char*, const char*> kCases[]{
      {"33_2,65_1", "33_2,65_1"}, {"33_x,65_1,7,92_0,65_4", "65_1"}, {"33_x", "none"}, {"", "none"}};
  for (auto [saved, kept] : kCases) {
    Preferences::SetText("TurntableStorageKey", saved);
    model().StorageTurntableDic();
    EXPECT_EQ(Preferences::GetText("TurntableStorageKey", "none"), kept);
  }
  Preferences::SetText("TurntableStorageKey", "33_2,65_1");
  EXPECT_TRUE(model().ConsumeTurntableStorage(ShopItemType::TurntableChance));
  EXPECT_EQ(Preferences::GetText("TurntableStorageKey"), "33_1,65_1");
}

TEST(WheelTitle, FollowsItsCurve) {
  EXPECT_NEAR(TitlePoseAt(TitleCurve::Pop5, 1.45).scale.x, 1, 1e-4);
  EXPECT_EQ(TitlePoseAt(TitleCurve::Pop3, 0.5).scale.x, 0);
  EXPECT_NEAR(TitlePoseAt(TitleCurve::Swing, 0.76666665).angle, 170, 1e-4);
  EXPECT_NEAR(TitlePoseAt(TitleCurve::Swing, 1.4).angle, 0, 1e-3);
}

}  // namespace

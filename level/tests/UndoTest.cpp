// The undo as a player meets it. That every kind of bubble comes back is tried on the random boards.
#include <gtest/gtest.h>

#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/app/Sight.h"
#include "engine/store/Preferences.h"
#include "level/around/EnergySupple.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/around/undo/TurnbackTips.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/tests/support/Undo.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kLevel = 61;

// Red shots pop the lowest row, and what hangs on it falls.
std::string Level(const LevelTraits& traits = {}) {
  std::string rows;
  for (int i = 0; i < 3; ++i) rows += "4 4 4 4 4 4 4 4 4 4 4\n2 2 2 2 2 2 2 2 2 2\n";
  return SmallLevel(rows + "4 4 4 4 4 4 4 4 4 4 4\n0 0 0 0 1 1 1 0 0 0\n0 0 0 0 0 0 0 2 0 0 0\n", traits);
}

class Undo : public testing::Test {
 protected:
  bool Pop() { return level.Shoot(8, 5) && level.WaitForTurn(); }
  bool Miss() { return level.Shoot(7, 1) && level.WaitForTurn(); }
  bool Rewinds() {
    return level.StepUntil([this] { return level.State() == GameState::Loading; }, 0.3) && level.WaitForTurn(1);
  }
  static int Owned() { return Preferences::GetInt("LeftTurnbackTime"); }

  LevelBench level{Level(), kLevel};
};

TEST_F(Undo, ComesWithLevel16AndTenFreeOnesOnce) {
  EXPECT_EQ(Owned(), 10);
  Preferences::SetInt("NowLevel", 15);
  ASSERT_TRUE(Miss());
  level.Step(30);
  EXPECT_FALSE(level.CanTap("Undo"));
  ASSERT_TRUE(level.Start(Level(), kLevel));
  EXPECT_EQ(Owned(), 10);
}

TEST_F(Undo, TakesBackOneShotWithItsScoreAndMove) {
  UnlockUndo(3);
  level.Step(30);
  std::string before = LevelAsSeen();
  EXPECT_FALSE(level.CanTap("Undo"));
  ASSERT_TRUE(Pop());
  ASSERT_GT(mainscript::Score(), 0);
  level.Tap("Undo");  // while a bubble still falls
  ASSERT_TRUE(Rewinds());
  level.Step(180);
  EXPECT_EQ(LevelAsSeen(), before);
  EXPECT_EQ(mainscript::Score(), 0);
  EXPECT_EQ(Owned(), 2);
  EXPECT_FALSE(level.CanTap("Undo"));
  ASSERT_TRUE(Pop());
  EXPECT_EQ(level.At(7, 5), nullptr) << "the rebuilt board plays as the first did";
  EXPECT_EQ(level.At(8, 7), nullptr);
}

// Also those that the first shot had drawn: else an undo would be a way to other colours.
TEST_F(Undo, TheSameBubblesComeAgain) {
  auto comesAgain = [&](int column) {
    ASSERT_TRUE(level.Shoot(1, column) && level.WaitForTurn());
    std::string first = LevelAsSeen();
    ASSERT_TRUE(level.Tap("Undo"));
    ASSERT_TRUE(Rewinds());
    level.Step(60);
    ASSERT_TRUE(level.Shoot(1, column) && level.WaitForTurn());
    EXPECT_EQ(LevelAsSeen(), first);
  };
  ASSERT_TRUE(level.Start(SmallLevel("1 2 3 4 5 1 2 3 4 5 1\n", {.colors = 5, .order = "rbg"}), kLevel + 1));
  UnlockUndo(5);
  for (int column : {0, 2, 4, 6, 8}) ASSERT_NO_FATAL_FAILURE(comesAgain(column));

  // A blue one waits as the last blue falls.
  for (int game = 0; game < 5; ++game) {
    ASSERT_TRUE(level.Start(SmallLevel("2 3 5 2 3 5 2 3 5 1 1\n0 0 0 0 0 0 0 0 0 4\n", {.colors = 5, .order = "rb"}),
                            kLevel + 2));
    UnlockUndo(1);
    ASSERT_NO_FATAL_FAILURE(comesAgain(8));
    EXPECT_EQ(level.At(1, 9), nullptr);
  }
}

TEST_F(Undo, CostsCoinsWhenNoneIsOwnedAndSendsThePoorToTheShop) {
  UnlockUndo(0);
  Preferences::SetInt("Gems", 999);
  TurnbackClockManager::Instance()->BuyTurnbackTime();
  EXPECT_EQ(InitScript::Gems(), 999) << "there is no shot to take back";
  ASSERT_TRUE(Miss());
  level.Tap("Undo");
  ASSERT_TRUE(Rewinds());
  EXPECT_EQ(level.Moves(), 20);
  EXPECT_EQ(InitScript::Gems(), 499);
  EXPECT_EQ(Owned(), 0);
  EXPECT_EQ(Preferences::GetInt("TodayCoinBuyTurnbackTime"), 1);

  level.Step(60);
  ASSERT_TRUE(Miss());
  level.Tap("Undo");
  EXPECT_FALSE(Rewinds());
  InitScript::Instance()->AddTurnbackTime(7);  // as if bought there
  level.Tap("Close");
  EXPECT_TRUE(level.See("7"));
  EXPECT_EQ(InitScript::Gems(), 499);
  EXPECT_EQ(level.Moves(), 19);
}

TEST_F(Undo, WhoTapsItWhileItIsStillGreyBuysItAsSoonAsItIsNot) {
  UnlockUndo(0);
  TurnbackClockManager::Instance()->RefreshTurnbackTimeText();
  InitScript::Instance()->AddGems(1000);
  int coins = InitScript::Gems();
  ASSERT_TRUE(Miss());
  level.Step(60);
  Vec2 undo = Sight::Find("Undo").place;
  ASSERT_TRUE(level.Shoot(7, 3));
  constexpr int kBetweenTaps = 20;  // frames
  auto hasBought = [&] {
    level.Tap(undo);
    level.Step(kBetweenTaps);
    return InitScript::Gems() < coins;
  };
  int taps = 0;
  while (!hasBought() && taps < 10) ++taps;
  EXPECT_GT(taps, 0);
  EXPECT_EQ(InitScript::Gems(), coins - 500);
}

TEST_F(Undo, APropNeitherWinsNorCostsAMove) {
  UnlockUndo(3);
  mainscript::Instance()->SetPower(PropType::BombBallBoost);
  LevelData::SetLimitAmount(21);
  ASSERT_TRUE(Miss());
  level.Tap("Undo");
  ASSERT_TRUE(Rewinds());
  EXPECT_EQ(level.Moves(), 20);
  EXPECT_FALSE(mainscript::Instance()->launcher->IsPropActive());
  level.Step(60);
  EXPECT_TRUE(Miss());
}

TEST_F(Undo, APropThatIsPutBackLeavesIt) {
  UnlockUndo(3);
  PropsJson::SaveData({1, 1, 1, 1});
  ASSERT_TRUE(Miss());
  ASSERT_TRUE(level.Tap("Buttons/Bomb"));
  level.Step(30);
  EXPECT_FALSE(level.CanTap("Undo"));
  ASSERT_TRUE(level.Tap("PutBack"));
  level.Step(30);
  ASSERT_TRUE(level.Tap("Undo"));
  ASSERT_TRUE(Rewinds());
  EXPECT_EQ(level.Moves(), 20);
}

TEST_F(Undo, TheFirstMissBringsAFreeLessonAndLaterOnesAHand) {
  UnlockUndo(0);
  Preferences::SetInt(TurnbackTips::kGuideKey, 0);
  ASSERT_TRUE(Miss());
  ASSERT_TRUE(level.See("Retract your false shots with the UNDO button!"));
  level.Step(30);
  level.Tap("OK");
  ASSERT_TRUE(Rewinds());
  EXPECT_EQ(level.Moves(), 20);
  EXPECT_EQ(Owned(), 0);
  EXPECT_EQ(Preferences::GetInt(TurnbackTips::kGuideKey), 32);

  level.Step(60);
  ASSERT_TRUE(Miss());
  level.Step(5);
  EXPECT_TRUE(TurnbackTips::Instance()->IsPointing());
  EXPECT_TRUE(level.StepUntil([&] { return level.CanTap("Undo"); }, 1));
}

TEST_F(Undo, WhileAHandPointsAtItNonePointsAtTheOrb) {
  ASSERT_TRUE(level.Start(Level({.usesEnergy = true}), kLevel + 1));
  UnlockUndo(3);
  EnergySupple& orb = *EnergySupple::Instance();
  orb.Apply(true, 90);
  EXPECT_TRUE(orb.tipsImg->Active());
  ASSERT_TRUE(Miss());
  level.Step(5);
  EXPECT_TRUE(TurnbackTips::Instance()->IsPointing());
  EXPECT_FALSE(orb.tipsImg->Active());
  orb.ShowHandTip(true);  // the player has looked for a shot
  EXPECT_FALSE(orb.tipsImg->Active());
  ASSERT_TRUE(level.Tap("Undo"));
  ASSERT_TRUE(Rewinds());
  orb.ShowHandTip(true);
  EXPECT_TRUE(orb.tipsImg->Active());
}

TEST_F(Undo, NoHandPointsAtItWhenNeitherBubbleFits) {
  std::string rows;
  for (int i = 0; i < 4; ++i) rows += "4 4 4 4 4 4 4 4 4 4 4\n2 2 2 2 2 2 2 2 2 2\n";
  ASSERT_TRUE(level.Start(SmallLevel(rows + "1 4 4 4 4 4 4 4 4 4 4\n"), kLevel + 1));
  UnlockUndo(3);
  ASSERT_TRUE(level.Shoot(9, 8));
  ASSERT_TRUE(level.WaitForTurn());
  level.Step(5);
  EXPECT_FALSE(TurnbackTips::Instance()->IsPointing());
}

}  // namespace

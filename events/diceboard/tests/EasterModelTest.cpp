// The rules of the dice board, without a panel.
#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "engine/store/Preferences.h"
#include "events/diceboard/rules/EasterModel.h"

namespace {

class EasterModelTest : public testing::Test {
 protected:
  EasterModelTest() {
    Activities::SetRunning(EasterModel::kEvent, true);
    Preferences::SetInt("Gems", 500);
    InitScript::Instance();  // gives a new player his lives
    InitScript::SetLifes(5);
    Preferences::SetInt(EasterModel::kCarrots, 50);
  }
  static void Stand(int steps, int misses) {
    Preferences::SetInt("FlyingChess2021Model_EasterTime", steps);
    Preferences::SetInt("EASTER_RECORDMOVECOUNT", misses);
  }

  TestBench bench;
};

TEST_F(EasterModelTest, WhoHasMissedTheEggsWalksOntoTheNextAndIsPaidInTheSameSave) {
  Stand(7, 3);
  EasterRoll roll = EasterModel::Roll().value();
  EXPECT_EQ(roll.coins, (std::vector{1, 1, 1, 0}));
  ASSERT_TRUE(roll.egg);
  EXPECT_EQ(roll.egg->items.GetItemCount(), 1);
  int coins = 503 + roll.egg->items.coinNum();

  Preferences::Forget();  // as after a kill
  EXPECT_EQ(EasterModel::EasterPos(), 11);
  EXPECT_EQ(EasterModel::CarrotNum(), 40);
  EXPECT_EQ(InitScript::Gems(), coins);

  int others = 0;  // from the fourth stage on he has to wait longer
  for (int round = 0; round < 30; ++round) {
    EasterModel::SetDice(1);
    Stand(4 * 24 + 7, 3);
    others += EasterModel::Roll().value().Steps() != 4;
  }
  EXPECT_GT(others, 0);
  EXPECT_FALSE((EasterModel::SetDice(0), EasterModel::Roll()));
}

TEST_F(EasterModelTest, TheLastLapOfAStagePaysItsPrizeInPlaceOfTheCoin) {
  for (int round = 0; round < 20; ++round) {
    Preferences::SetInt("Gems", 500);
    EasterModel::SetDice(1);
    Stand(23, 0);
    EasterRoll roll = EasterModel::Roll().value();
    ASSERT_TRUE(roll.stagePrize);
    EXPECT_EQ(roll.stagePrize->items.coinNum(), 50);
    EXPECT_EQ(roll.coins.front(), 0);
    EXPECT_EQ(EasterModel::Stage().number, 2);
    int egg = roll.egg ? roll.egg->items.coinNum() : 0;
    EXPECT_EQ(InitScript::Gems(), 550 + roll.Steps() - 1 - (roll.egg ? 1 : 0) + egg);
  }
}

TEST_F(EasterModelTest, AnEggFirstHoldsWhatHeIsShortOf) {
  Preferences::SetInt("Gems", 100);
  InitScript::SetLifes(1);
  Preferences::SetInt(EasterModel::kCarrots, 18);
  Stand(7, 3);
  ItemPackage egg = EasterModel::Roll().value().egg->items;
  EXPECT_EQ(egg.CarrotNum(), 4);
  EXPECT_EQ(egg.coinNum(), 200);
  EXPECT_EQ((egg.lifeNum() == 5) + (egg.timeNum() == 30), 1);
  EXPECT_EQ(EasterModel::DiceNum(), 1) << "eight carrots and the four of the egg";
}

TEST_F(EasterModelTest, BeyondTheTableItsLastRowRepeats) {
  EasterLapDatas board = EasterLapDatas::Load();
  EXPECT_EQ(board.GetEasterLevelData(1).number, 2);
  EXPECT_EQ(board.GetEasterLevelData(3).laps, 1);
  EasterStage late = board.GetEasterLevelData(24 + 3 + 2);
  EXPECT_EQ(late.number, 14);
  EXPECT_EQ(late.laps, 2);
  EXPECT_EQ(late.reward.subItemDatas.front().num, 500);
}

}  // namespace

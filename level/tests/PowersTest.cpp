// What special bubbles do when a shot touches them.
#include <gtest/gtest.h>

#include <set>

#include "economy/InitScript.h"
#include "engine/core/Str.h"
#include "engine/objects/World.h"
#include "engine/store/Preferences.h"
#include "engine/time/Time.h"
#include "level/around/EnergySupple.h"
#include "level/board/Ball.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/specials/AutoLockFlyItem.h"
#include "level/specials/BallManager.h"
#include "level/specials/Fireworks.h"
#include "level/tests/support/SpecialsBench.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

namespace {

const std::string kTop = "2 4 2 4 2 4 2 4 2 4 2\n";

int CountRockets() {
  int count = 0;
  for (auto& flying : mainscript::Instance()->turn.flyingSubObjects.Present())
    count += bool(flying->Get<SmallFirework>());
  return count;
}

TEST(Fireworks, SendARocketAtEachNeighbourWhichTakesItsGroup) {
  SpecialsBench level(kTop + "2 3 3 3 3 5 5 5 2 4\n0 0 0 0 17 25 8\n0 0 0 0 18\n");
  level.Land(3, 5);
  ASSERT_TRUE(level.StepUntil([] { return CountRockets() > 0; }, 1));
  double first = Time::Now();
  ASSERT_TRUE(level.StepUntil([&] { return Time::Now() > first + 0.6; }, 1));
  EXPECT_EQ(CountRockets(), 4);  // the shot has broken the two blocks itself
  EXPECT_EQ(level.Row(1), "YGGGGVVVYB");
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(CountRockets(), 0);
  EXPECT_EQ(level.Board(), "YBYBYBYBYBY\nY.......YB\n");
}

TEST(SplitBombs, BlastTwoMorePlacesAndGiveUpWithoutATarget) {
  const std::string rows = kTop + "3 5 3 5 3 5 3 5 3 5\n" + kTop + "0 0 0 0 27\n";
  {
    SpecialsBench level(rows);
    int before = level.BallCount();
    level.Turn(4, 5);
    EXPECT_LE(level.BallCount(), before - 3 - 4);
  }
  SpecialsBench level("60 0 0 0 3 27 0 0 0 0 2\n");
  level.Land(1, 5);
  ASSERT_TRUE(level.StepUntil([] { return World::Get().FindFirst<AutoLockFlyItem>(); }, 1));
  level.At(0, 10)->destroy();
  EXPECT_TRUE(level.WaitForTurn(3));
}

// A pet, a gear at the ceiling, a hollow and a nest stand among iron, ice, a rock and a mirror.
std::string AroundChanger(int item) {
  return Str("2 4 2 4 60 63 62 4 2 4 2\n3 5 3 13 3/3 17 59 5/6 3 5\n2 4 2 4 2 ", item, " 2 4 2 4 2\n");
}

std::set<ItemColor> ChangedColors(SpecialsBench& level) {
  level.Turn(3, 5);
  EXPECT_EQ(level.Row(0).substr(4, 3), "###");
  EXPECT_TRUE(level.At(1, 3)->IsCueBall());
  EXPECT_TRUE(level.At(1, 7)->IsAttach(AttachmentTypes::Ice));  // three cells away
  EXPECT_TRUE(BallManager::instance()->mirrorBalls.empty());
  std::set<ItemColor> colors;
  for (auto [row, column] : {std::pair{1, 4}, {1, 5}, {1, 6}, {2, 3}, {2, 4}, {2, 5}, {2, 6}, {2, 7}, {3, 5}}) {
    Ball& ball = *level.At(row, column);
    EXPECT_TRUE(ball.IsType(ItemTypes::Simple) && !ball.attachmentKind() && !ball.isUnbreakable && !ball.beSilenced);
    EXPECT_EQ(ball.object->Parent(), BallManager::instance()->NecessaryBallsParent());
    colors.insert(ball.ItemKind->color);
  }
  return colors;
}

TEST(ColorChangers, GiveAllWithinTwoCellsOneColor) {
  SpecialsBench level(AroundChanger(26));
  EXPECT_EQ(ChangedColors(level).size(), 1u);
}

TEST(ColorChangers, TheOctopusGivesEachItsOwn) {
  SpecialsBench level(AroundChanger(43));
  EXPECT_GT(ChangedColors(level).size(), 1u);
}

TEST(ColorChangers, AnswerTheirCallerAlsoWhenTheirBubbleHasGone) {
  SpecialsBench level(AroundChanger(26));
  int answers = 0;
  mainscript::Instance()->turn.ischange = true;
  BallManager::instance()->ChangeBallsColorAround(level.At(2, 5), 2, nullptr, [&] { ++answers; });
  DestroyNow(level.At(2, 5)->object);
  mainscript::Instance()->turn.ischange = false;
  level.Step(2);
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(mainscript::Instance()->turn.isChangeBallChanging);
}

TEST(BlackHoles, SwallowTwoShotsAndBecomeSomethingElse) {
  SpecialsBench level(kTop + "0 0 0 0 53\n");
  level.Turn(2, 5);
  EXPECT_EQ(level.Row(2), "");
  EXPECT_EQ(level.At(1, 4)->ballState, 1);
  level.Turn(2, 5);
  ASSERT_TRUE(level.At(1, 4));
  EXPECT_NE(level.At(1, 4)->powerUp, Powerups::BLACK_HOLE);
  EXPECT_EQ(level.BallCount(), 12);
}

TEST(Pumpkins, TheFirstFiveOfADayPayAndOnlyOneGivesAProp) {
  SpecialsBench level(kTop + "71 71 71 71 71 71 71 71 71 71\n");
  int coins = InitScript::Gems();
  double moves = level.Moves();
  for (int column = 0; column < 5; ++column) level.At(1, column)->destroy();
  level.Step(120);
  int props = mainscript::Instance()->launcher->IsPropActive();
  EXPECT_EQ(level.Row(1), ".....#####");
  EXPECT_EQ(InitScript::Gems() - coins, 2 * (5 - props));
  EXPECT_EQ(level.Moves(), moves + props);

  for (int column = 5; column < 10; ++column) level.At(1, column)->destroy();
  level.Step(120);
  EXPECT_EQ(Preferences::GetInt("TodayPumpkinUsed"), 10);
  EXPECT_GT(level.BallCount(), 11);  // some have left another bubble
}

TEST(Pumpkins, TheirCoinsFlyWhileThePlayerShoots) {
  SpecialsBench level(kTop + "71\n");
  BallManager::instance()->FallBallAndGetCoin(*level.At(1, 0));
  level.Step(10);
  level.Tap(level.CellOnScreen(1, 5));
  EXPECT_EQ(level.Moves(), 19);
}

TEST(Pumpkins, AWonPropIsArmedAndFreesTheLampAndTheLauncher) {
  SpecialsBench level(kTop + "3 5 3 5 3 5 3 5 3 5\n" + kTop);
  BallManager& manager = *BallManager::instance();
  level.Land(3, 9);
  manager.TransformAndGetRandomProp(*level.At(1, 0));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 5));
  EXPECT_TRUE(mainscript::Instance()->lauchingBall()->isPropBall());
  EXPECT_EQ(level.Moves(), 20);
  EXPECT_FALSE(manager.isGettingPower);
  level.Tap(level.CellOnScreen(3, 1));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_FALSE(manager.isOnGetPower);
  EXPECT_TRUE(mainscript::Instance()->launcher->IfNormalBall());
}

TEST(Pumpkins, APropThatGetsLostOnItsWayHoldsNobodyUp) {
  SpecialsBench level(kTop + "3 5 3 5 3 5 3 5 3 5\n" + kTop);
  for (auto effect : {&GameSceneFactory::propBallBomb, &GameSceneFactory::propBallColor,
                      &GameSceneFactory::propBallStraight, &GameSceneFactory::propBallLine})
    (*GameSceneFactory::Instance()).*effect = nullptr;
  level.Land(3, 9);
  BallManager::instance()->TransformAndGetRandomProp(*level.At(1, 0));
  EXPECT_TRUE(level.WaitForTurn(5));
  EXPECT_NE(level.TakeErrors(), "");
}

TEST(Squirrels, OneBreaksTheHollowAndItsLeavesAndTheOtherRunsOff) {
  SpecialsBench level(kTop + "63 3/12 5/12 0 62 62 0 0 3/12\n");
  level.Turn(2, 5);
  EXPECT_EQ(level.Row(1), ".GV.....G.");
  EXPECT_FALSE(level.At(1, 1)->isUnbreakable || level.At(1, 2)->isUnbreakable);
  EXPECT_TRUE(level.At(1, 8)->isUnbreakable);
  EXPECT_FALSE(World::Get().Find("Squirrel(Clone)"));
}

TEST(Squirrels, TwoBreakTwoHollows) {
  SpecialsBench level(kTop + "63 3/12 63 0 62 62\n");
  level.Turn(2, 5);
  EXPECT_EQ(level.Row(1), ".G........");
  EXPECT_FALSE(level.At(1, 1)->isUnbreakable);
}

TEST(Squirrels, LeapOnWhenTheirHollowHasGoneMeanwhile) {
  SpecialsBench level(kTop + "63 3/12 63 0 62\n");
  double nest = level.At(1, 4)->object->Position().x;
  auto hasLeapt = [&] {
    Object* squirrel = World::Get().Find("Squirrel(Clone)");
    return squirrel && squirrel->Position().x < nest - 0.05;
  };
  level.Land(2, 5);
  ASSERT_TRUE(level.StepUntil(hasLeapt, 3));
  level.At(1, 2)->destroy();
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.Row(1), ".G........");
}

TEST(Apples, GiveNothingInEndlessPlay) {
  SpecialsBench level(kTop + "3 54\n");
  ASSERT_EQ(level.At(1, 1)->powerUp, Powerups::APPLE);
  struct Endless : LevelRules {
    bool IsEndless() const override { return true; }
  };
  LevelRules::Use(std::make_shared<Endless>());
  int coins = InitScript::Gems();
  level.At(1, 1)->destroy();
  level.Step(5);
  EXPECT_FALSE(level.At(1, 1));
  EXPECT_EQ(InitScript::Gems(), coins);
  EXPECT_FALSE(BallManager::instance()->isOnGetPower);
}

TEST(PropsOnTheBoard, TakeNothingAlongThatAnEarlierAimHasMarked) {
  for (int item : {67, 69}) {
    SpecialsBench level(Str(kTop, "3 5 3 5 ", item, "\n"));
    mainscript::Instance()->aim.flashballs = mainscript::Instance()->aim.propColorBalls = {level.At(0, 10)};
    level.Turn(1, 5);
    EXPECT_FALSE(level.At(1, 4)) << item;
    EXPECT_TRUE(level.At(0, 10)) << item;
  }
}

TEST(LooseBubbles, FallBeforeTheNextTurnHoweverLateTheirHoldWent) {
  SpecialsBench level(kTop + "3\n5 5\n");
  mainscript::Instance()->RegisterNewTurnAction(20, 0, [&] { level.At(1, 0)->destroy(); });
  level.Land(1, 5);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 5));
  EXPECT_FALSE(level.At(2, 0) || level.At(2, 1));
}

TEST(PowersOnDemand, ArrowsFireThreeLinesAtMostAndABlastHasItsRadius) {
  SpecialsBench level(kTop + "3 5 3 5 3 5 3 5 3 5\n" + kTop);
  int before = level.BallCount();
  BallManager::instance()->BallExplode(*level.At(2, 0), 0);
  EXPECT_EQ(level.BallCount(), before - 1);
  BallManager::instance()->BallExtraArrowDestory(*level.At(2, 5), 5);
  int gone = before - 1 - level.BallCount();
  EXPECT_GE(gone, 1 + 4 + 2 + 2);
  EXPECT_LT(gone, 1 + 4 + 5 + 2 + 2);
}

}  // namespace

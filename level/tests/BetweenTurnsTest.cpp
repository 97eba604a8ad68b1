// What special bubbles do between two shots.
#include <gtest/gtest.h>

#include "engine/core/Str.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/specials/Crows.h"
#include "level/specials/Rings.h"
#include "level/tests/support/SpecialsBench.h"
#include "level/turn/mainscript.h"

namespace {

// Shots go below its right end, and lie there apart.
const std::string kTop = "2 4 2 4 2 4 2 4 2 4 2\n";

int CountItems(int item) {
  int count = 0;
  for (auto& ball : BallManager::instance()->GetInLookBalls()) count += ball->ItemKind->editorBaseId == item;
  return count;
}

TEST(Snails, PushTheirRowIntoTheFirstGap) {
  SpecialsBench level(kTop + "0 0 0 3 4 5 47\n");
  EXPECT_GE(level.Turn(1, 9), 0.8);
  EXPECT_EQ(level.Row(1).substr(0, 5), "..GBV");
  EXPECT_TRUE(level.At(1, 5) && level.At(1, 5)->IsType(ItemTypes::Simple));
  EXPECT_EQ(level.At(1, 6)->powerUp, Powerups::SNAIL_LEFT);
  EXPECT_NEAR(level.At(1, 2)->object->Position().x, level.At(1, 2)->square()->object->Position().x, 1e-6);
}

TEST(Snails, StopAtGearsOtherSnailsAndTheWall) {
  for (const char* row : {"0 0 0 3 60 5 47", "0 0 0 48 4 5 47", "3 4 47"}) {
    SpecialsBench level(Str(kTop, row, "\n"));
    std::vector<Ref<Square>> cells;
    for (auto& snail : BallManager::instance()->snailBalls) {
      EXPECT_FALSE(
          BallManager::instance()->CheckCanPushEmptySquare(*snail, snail->powerUp == Powerups::SNAIL_LEFT, cells))
          << row;
    }
  }
}

TEST(Snails, GiveTheirCellsBackWhenTheyGoInMidPush) {
  SpecialsBench level(kTop + "0 0 0 3 4 5 47\n");
  Square& gap = *creatorBall::Instance()->GetSquare(1, 2);
  level.Land(1, 9);
  ASSERT_TRUE(level.StepUntil([&] { return gap.isOccupied; }, 2));
  level.At(1, 6)->destroy();
  ASSERT_TRUE(level.StepUntil([] { return BallManager::instance()->IsSnailPushComplete(); }, 1));
  EXPECT_FALSE(gap.isOccupied);
  EXPECT_EQ(level.Row(1), "...GBV...R");
}

TEST(Gears, TurnTheirRingClockwiseUnlessItIsTakenOrCut) {
  // The first lies at the wall, the third shares a cell with the second.
  SpecialsBench level(kTop + "3 0 0 2 3 4 5\n60 3 0 17 60 4 60 3\n2 0 0 5 8\n");
  EXPECT_GE(level.Turn(1, 9), 1.1);
  EXPECT_EQ(level.Row(1), "G..#YBV..R");
  EXPECT_EQ(level.Row(2), "#G.V#G#G...");
  EXPECT_EQ(level.Row(3), "Y..#B.....");
  EXPECT_NEAR(std::remainder(level.At(2, 4)->object->Angle(), 360), -60, 1e-6);
  EXPECT_EQ(level.At(2, 6)->object->Angle(), 0);
}

TEST(Counters, BombsGoOffTogetherAtTheThirdShot) {
  SpecialsBench level(kTop + "61 3 3 61\n");
  level.Turn(1, 9);
  level.Turn(1, 7);
  EXPECT_EQ(level.At(1, 0)->ballState, 1);
  EXPECT_LT(level.Turn(2, 10), 1.6);
  EXPECT_EQ(level.Row(0), "..Y..BYBYBY");
  EXPECT_EQ(level.Row(1), ".......R.R");
}

TEST(Counters, FiveMovesWaitATurnWhenNewInViewAndEndAsAPlainBubble) {
  SpecialsBench level(kTop + "55/6\n");
  Ref<Ball> counter = level.At(1, 0);
  counter->isCantLook = true;
  level.Turn(1, 9);
  EXPECT_EQ(counter->ballState, 0);
  for (int counted = 1; counted < 5; ++counted) {
    BallManager::instance()->StepBallChangeStep();
    EXPECT_EQ(counter->ballState, counted);
  }
  level.Turn(1, 7);
  EXPECT_TRUE(counter->IsType(ItemTypes::Simple));
  EXPECT_TRUE(counter->IsAttach(AttachmentTypes::Ice) && counter->isUnbreakable);
  EXPECT_FALSE(counter->object->Find("StepFive"));
}

TEST(Flips, ArrowsMovesIronAndMirrorsChangeWithEveryShot) {
  SpecialsBench level(kTop + "35 57 3/3 59\n");
  for (auto [column, arrow, move, isClosed] : {std::tuple{9, Powerups::ARROW_TOPLEFT, Powerups::DEC_ONE_STEP, false},
                                               std::tuple{7, Powerups::ARROW_TOPRIGHT, Powerups::ADD_ONE_STEP, true}}) {
    ItemColor mirrored = level.At(1, 3)->ItemKind->color;
    level.Turn(1, column);
    level.Step(40);
    EXPECT_EQ(level.At(1, 0)->powerUp, arrow);
    EXPECT_NEAR(level.At(1, 0)->object->Find("Arrow")->Angle(), column == 9 ? 120 : 60, 1e-6);
    EXPECT_EQ(level.At(1, 1)->KindPower(), move);
    EXPECT_EQ(level.At(1, 2)->isUnbreakable, isClosed);
    EXPECT_NE(level.At(1, 3)->ItemKind->color, mirrored);
  }
}

TEST(Flips, RingsShowTheLaunchersGemAndHelmetsOpenToTheAim) {
  SpecialsBench level(kTop + "21 3 3 3 3/7 3\n");
  level.Step(30);
  auto& gems = level.At(1, 0)->object->GetBelow<MirrorAnim>()->diamods;
  for (int k = 0; k < 5; ++k) EXPECT_EQ(gems[k]->Active(), k + 1 == static_cast<int>(level.ShotColor()));
  EXPECT_TRUE(level.At(1, 4)->isUnbreakable);
  ASSERT_TRUE(level.Aim(2, 5));
  EXPECT_TRUE(level.At(1, 4)->IsHelmetOpen() && !level.At(1, 4)->isUnbreakable);
  ASSERT_TRUE(level.Aim(1, 9));
  EXPECT_TRUE(!level.At(1, 4)->IsHelmetOpen() && level.At(1, 4)->isUnbreakable);
}

TEST(Crows, FlyUpOneAfterTheOtherAndDropWhatHungOnThem) {
  // A shaft, closed by the upper crow; the green bubble hangs on the lower one alone. The third has no way up.
  SpecialsBench level(
      "2 4 2 0 2 4 2 4 2 4 2\n"
      "2 4 0 4 2 4/9\n"
      "0 0 4 5/9 2\n"
      "0 0 3/9\n"
      "0 0 3\n");
  Ref<Ball> upper = level.At(2, 3), lower = level.At(3, 2), stuck = level.At(1, 5);
  double upperY = upper->object->Position().y, lowerY = lower->object->Position().y;
  level.Land(1, 9);
  ASSERT_TRUE(level.StepUntil([&] { return upper->object->Position().y > upperY + 0.01; }, 2));
  EXPECT_NEAR(lower->object->Position().y, lowerY, 0.005);
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.At(0, 3), upper.Get());
  EXPECT_EQ(level.At(1, 2), lower.Get());
  EXPECT_EQ(level.At(1, 5), stuck.Get());
  EXPECT_FALSE(level.At(4, 2));
  EXPECT_TRUE(lower->GetCrowBallControler()->isSit);
}

TEST(Crows, ThatBlockEachOtherInACircleStillGetAnOrder) {
  SpecialsBench level(kTop + "3/9 3/9 3/9\n");
  BallManager::BallList crows = BallManager::instance()->crowBalls.Present(), sorted = crows;
  for (int i = 0; i < 3; ++i) crows[i]->GetCrowBallControler()->blockCrowBalls = {crows[(i + 1) % 3]};
  BallManager::SortCrow(sorted);
  EXPECT_EQ(sorted, (BallManager::BallList{crows[1], crows[0], crows[2]}));
}

TEST(Ghosts, KeepTheirCellFromSnailsGearsAndCrows) {
  for (const char* rows : {"0 0 38 3 4 5 47\n", "0 0 0 38 4\n0 0 0 5 60\n", "3 38 3 5 3 5 3 5 3\n0 4/9 4\n"}) {
    SCOPED_TRACE(rows);
    SpecialsBench level(kTop + rows, 4);
    Square* ghosts = creatorBall::Instance()->ghostSquare.Get();
    level.Turn(1, 9);
    EXPECT_EQ(creatorBall::Instance()->ghostSquare.Get(), ghosts);
    EXPECT_FALSE(ghosts->Busy());
  }
}

TEST(CloudCreators, HideWhatTheyLeaveAndVanishInADeadEnd) {
  SpecialsBench level("3/8 2 0 0 0 0 2 4 2 4 2\n");
  level.Turn(1, 9);
  EXPECT_TRUE(level.At(0, 0)->isHide);
  ASSERT_TRUE(level.At(0, 1)->cloudCreator);
  Ref<Object> creator = level.At(0, 1)->cloudCreator;
  level.Turn(1, 7);
  EXPECT_FALSE(creator);
  EXPECT_FALSE(level.At(0, 1)->isHide);
}

constexpr int kSnow = 18;

TEST(SnowMen, TurnTwoBubblesToSnowAndMelt) {
  SpecialsBench level(kTop + "3/11\n");
  level.Turn(1, 9);
  EXPECT_EQ(CountItems(kSnow), 1);
  Ref<Ball> carrier = BallManager::instance()->attachObjectListDic.at(2).at(0);
  EXPECT_EQ(carrier->ballState, 1);
  EXPECT_EQ(BallManager::instance()->turnbackHooks.belongCheckList.at(0)(*carrier), 2);

  // A long frame holds both the end of his jump and the end of the turn's patience.
  level.Land(1, carrier->Col > 5 ? 3 : 7);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 6, 0.3));
  EXPECT_EQ(CountItems(kSnow), 2);
  EXPECT_TRUE(BallManager::instance()->attachObjectListDic.at(2).empty());
}

TEST(SnowMen, SpareWhatSnowWouldSpoil) {
  SpecialsBench level("3/11 11 60 62 63 3/5 0 0 1 1\n");
  level.Turn(0, 7);
  EXPECT_EQ(CountItems(kSnow), 0);
}

}  // namespace

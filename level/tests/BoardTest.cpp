// The board as a level's text asks for it: the grid, the bubbles and their kinds, and what it answers.
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/physics/Collider.h"
#include "engine/time/Random.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/BallInfoManager.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"

namespace {

std::string Level(std::string_view rows, std::string_view colors = "1/0/0/1/0") {
  return Str("MODE 0\nSIZE 11/200\nLIMIT 0/20\nCOLOR LIMIT 3\nSTARS 1000/2000/3000\nPOWERUPS 1/1/1/1\nRANDOMCOLOR ",
             colors, "\nOrderColor rbr\nUseEnergy 1\n", rows);
}

constexpr std::string_view kRows = "1 1 1 1 4 4 4 4 1 1 1\n0 0 0 1 1 4 0 0 0 0 0\n";

std::string Cells(const std::vector<Ref<Square>>& cells) {
  std::string text;
  for (auto& cell : cells) text += Str(cell->row, ",", cell->col, " ");
  return text;
}

creatorBall& Builder() { return *creatorBall::Instance(); }
Square& Cell(int row, int column) { return *Builder().GetSquareNullAble(row, column); }

}  // namespace

TEST(Board, StandsAsItsTextSays) {
  LevelBench level(Level(kRows));
  ASSERT_TRUE(level.Started());
  EXPECT_EQ(level.Moves(), 20);
  EXPECT_EQ(level.Board(), "RRRRBBBBRRR\n...RRB....\n");
  EXPECT_EQ(mainscript::Instance()->TotalTargetNum, 14);
  EXPECT_EQ(LevelData::GetTotalTargetCount(), 14);
  EXPECT_EQ(*LevelData::colorsDict, (std::vector{ItemColor::RED, ItemColor::BLUE}));
  EXPECT_EQ(level.ShotColor(), ItemColor::RED);
  EXPECT_EQ(mainscript::Instance()->launcher->boxSecondSquare->Busy()->ItemKind->color, ItemColor::BLUE);

  Vec3 first = level.At(0, 0)->object->Position(), below = level.At(1, 3)->object->Position();
  EXPECT_NEAR(first.x, -0.670, 1e-3);
  EXPECT_NEAR(below.x, -0.201, 1e-3);
  EXPECT_NEAR(first.y - below.y, 0.116, 1e-6);
  EXPECT_TRUE(level.At(0, 0)->isLook);
  EXPECT_FALSE(level.At(0, 0)->Enabled());
}

TEST(Board, KnowsItsNeighbours) {
  LevelBench level(Level(kRows));
  EXPECT_EQ(Cells(Builder().GetSquaresAround(Cell(4, 5), 1)), "3,4 3,5 4,4 4,5 4,6 5,4 5,5 ");
  EXPECT_EQ(Cells(Builder().GetSquaresAround(Cell(0, 0), 1)), "0,0 0,1 1,0 ");
  EXPECT_EQ(Cells(Builder().GetSquaresCircle(Cell(4, 5), 1)), "3,4 3,5 4,4 4,6 5,4 5,5 ");

  // All three ways of telling how far a cell is agree with a walk from neighbour to neighbour.
  for (auto [row, column] : {std::pair(6, 5), std::pair(7, 5), std::pair(9, 1)}) {
    std::vector<Square*> reached{&Cell(row, column)};
    size_t before = 0;
    for (int radius = 1; radius <= 4; ++radius) {
      size_t ring = reached.size();
      for (size_t i = before; i < ring; ++i) {
        for (int d = 0; d < 6; ++d) {
          Square* next = Builder().GetDirectionSquare(*reached[i], static_cast<Direction>(d));
          if (next) EXPECT_EQ(Builder().GetDirection(*next, *reached[i]), static_cast<Direction>(d));
          if (next && std::find(reached.begin(), reached.end(), next) == reached.end()) reached.push_back(next);
        }
      }
      before = ring;
      EXPECT_EQ(Builder().GetSquaresAround(Cell(row, column), radius).size(), reached.size());
      EXPECT_EQ(Builder().GetSquaresCircle(Cell(row, column), radius).size(), reached.size() - ring);
      for (Square* cell : reached) EXPECT_TRUE(Builder().IsSquareNearByTarget(*cell, Cell(row, column), radius));
      EXPECT_FALSE(Builder().IsSquareNearByTarget(row, column + radius + 1, row, column, radius));
    }
  }

  std::vector<Ref<Square>> ring = Builder().GetSquaresCircle(Cell(4, 5), 1);
  std::reverse(ring.begin(), ring.end());
  EXPECT_EQ(Cells(Square::SortAroundSquareList(ring, Cell(4, 5))), "3,4 3,5 4,6 5,5 5,4 4,4 ");
  EXPECT_EQ(Cells(Builder().GetSquares(-5, 2, 15, 2, true)), "2,10 2,9 2,8 2,7 2,6 2,5 2,4 2,3 2,2 2,1 2,0 ");
  EXPECT_EQ(Builder().GetSquares(20, 3, 8, 3, true).size(), 2u);  // walks to the right end with the row
  EXPECT_EQ(Builder().GetLastLineRow(), 1);
}

TEST(Board, TellsWhichCellsAPointTouches) {
  LevelBench level(Level(kRows));
  for (auto [row, column] : {std::pair(2, 4), std::pair(3, 4), std::pair(3, 8), std::pair(0, 10)}) {
    Vec3 middle = Cell(row, column).object->Position();
    EXPECT_EQ(Cells(Builder().WorldPositionToSquare(middle, 0.02)), Str(row, ",", column, " "));
  }
  // Near the edge between two cells of a row.
  std::string edge = Cells(Builder().WorldPositionToSquare(Cell(2, 7).object->Position() + Vec3(0.06, 0), 0.02));
  EXPECT_EQ(edge, "2,7 2,8 ");
  // Where a shot straight up flies, odd rows have such an edge.
  Vec3 middle = (Cell(1, 4).object->Position() + Cell(1, 5).object->Position()) / 2;
  EXPECT_EQ(Cells(Builder().WorldPositionToSquare(middle, 0.02)), "1,5 1,4 ");
}

TEST(Board, MakesEveryKindOfTheCatalogue) {
  LevelEditorBase* catalogue = nullptr;
  LevelBench level(Level(kRows));
  catalogue = LevelEditorBase::THIS();
  for (ItemColor color : {ItemColor::RED, ItemColor::YELLOW, ItemColor::GREEN, ItemColor::BLUE, ItemColor::VIOLET}) {
    ASSERT_TRUE(catalogue->FindItem(color));
    EXPECT_LE(catalogue->IndexOf(catalogue->FindItem(color)), 5);
    EXPECT_TRUE(catalogue->FindItem(color, ItemTypes::Elf));
    EXPECT_TRUE(catalogue->FindItem(color, ItemTypes::Cub));
  }
  level.TakeErrors();
  for (int i = 1; i < catalogue->ItemCount(); ++i) {
    ItemKindRef kind = catalogue->Item(i);
    ASSERT_EQ(kind->editorBaseId, i);
    if (i == 38) continue;  // the ghost's place is no bubble
    Ball* ball = Builder().createBall({}, kind->color, false, kind);
    ASSERT_TRUE(ball->ItemKind) << i;
    EXPECT_EQ(ball->powerUp, ball->ItemKind->powerUp) << i;
    EXPECT_TRUE(ball->ItemKind->onDestroyEffect || BallExpend::IsBallObstacle(*ball)) << i;
    Builder().RecycleBall(*ball);
  }
  for (int i = 1; i < catalogue->AttachmentCount(); ++i) {
    ASSERT_EQ(catalogue->Attachment(i)->editorBaseId, i);
    Ball* ball = Builder().createBall({}, ItemColor::RED, false, nullptr, catalogue->Attachment(i));
    Builder().RecycleBall(*ball);
  }
  level.Step(5);
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(Board, ResolvesRandomColours) {
  LevelBench level(Level("7 7 7 7 7 7 7 7 7 7 7\n29 29 29 29 29 29 29 29 29 29\n", "1/0/1/1/0"));
  for (int column = 0; column < 11; ++column) {
    ItemColor color = level.At(0, column)->ItemKind->color;
    EXPECT_TRUE(color == ItemColor::RED || color == ItemColor::GREEN || color == ItemColor::BLUE);
  }
  EXPECT_FALSE(level.At(1, 0)->ItemKind->HasOneColor());

  // With a single colour to choose from, both are plain bubbles of it; with none there is still a bubble.
  *LevelData::randomcolor = {};
  *LevelData::colorsDict = {ItemColor::RED};
  for (ItemColor wish : {ItemColor::random, ItemColor::RANDOM_TWO}) {
    EXPECT_EQ(Builder().createBall({}, wish, false)->ItemKind, LevelEditorBase::THIS()->FindItem(ItemColor::RED));
    LevelData::colorsDict->clear();
    EXPECT_TRUE(Builder().createBall({}, wish, false)->ItemKind);
    *LevelData::colorsDict = {ItemColor::RED};
  }
}

TEST(Board, UsesBubblesAgain) {
  LevelBench level(Level(kRows));
  GamePrefabPool& pool = *GamePrefabPool::Instance();
  pool.ballDespawnLimitAmount = 200;  // a small board keeps few
  Ball* ball = level.At(1, 5);
  Ref<Object> object = ball->object;
  ball->destroyStarted = ball->executed = true;
  Cell(1, 5).SetBusy(nullptr);
  int spare = pool.DespawnBallCount();
  Builder().RecycleBall(*ball);
  Builder().RecycleBall(*ball);  // once is enough
  EXPECT_TRUE(ball->isRecycled);
  level.Step();
  EXPECT_EQ(pool.DespawnBallCount(), spare + 1);

  Ball* again = Builder().createBall({}, ItemColor::GREEN, false);
  ASSERT_EQ(again->object, object.Get());
  EXPECT_FALSE(again->destroyStarted || again->executed || again->isRecycled);
  EXPECT_EQ(object->GetAll<Ball>().size(), 1u);
}

TEST(Board, TakesRowsInAtItsTop) {
  LevelBench level(Level(kRows));
  std::vector<std::vector<int>> rows(4, std::vector<int>(11, 3)), nothing(4, std::vector<int>(11));
  Builder().LineInsertTop(rows, nothing, 3, true);  // would break the rows' order
  EXPECT_EQ(level.Board(), "RRRRBBBBRRR\n...RRB....\n");
  Builder().LineInsertTop(rows, nothing, 2, true);
  EXPECT_EQ(level.Board(), "GGGGGGGGGGG\nGGGGGGGGGG\nRRRRBBBBRRR\n...RRB....\n");
  EXPECT_EQ(level.At(3, 3)->Row, 3);

  // From another level, and from one that doesn't exist.
  Assets::Put("level:901.txt", Level("4 4 4\n4\n1\n"));
  for (int number : {901, 999}) Builder().LineInsertTop(number, 2, true, 0);
  EXPECT_EQ(level.Board(), "BBB........\nB.........\nGGGGGGGGGGG\nGGGGGGGGGG\nRRRRBBBBRRR\n...RRB....\n");
  level.TakeErrors();
}

TEST(Board, LeavesNothingBehind) {
  LevelBench level(Level(kRows));
  int third = LevelData::GetTemporaryLevelData(3)->TotalTargetCount;
  Assets::Put("level:17.txt", Level("1 1 1\n"));  // whose board the third level plays
  ASSERT_TRUE(level.Start(Level(kRows), 3));
  EXPECT_EQ(LevelData::GetTotalTargetCount(), 3);
  level.At(0, 0)->destroy();  // its pop is still seen
  Scenes::Load("map");
  level.Step(3);
  EXPECT_EQ(LevelData::GetTotalTargetCount(), third);
  EXPECT_FALSE(Pools::Find("game"));
  GamePrefabPool& pool = *GamePrefabPool::Instance();
  EXPECT_EQ(pool.CreatePool(GamePrefabPool::GRID_POOL_NAME, pool.gridPrefab).SpawnedCount(), 0);
}

TEST(Board, GathersGroupsOfAColour) {
  // A pair of colours belongs to both; a creature joins in, a power of the same colour doesn't; ice keeps out.
  LevelBench level(Level("1 1 30 4 4 0 0 0 0 0 0\n11 6 1/6 0 0 0 0 0 0 0\n"));
  BallInfoManager& board = *BallInfoManager::Instance();
  auto group = [&](int row, int column, ItemColor color) {
    BallInfoManager::BallList found{level.At(row, column)};
    board.GetNearestColorList(found, color, &Cell(row, column), false);
    return found.size();
  };
  EXPECT_EQ(group(0, 0, ItemColor::RED), 4u);
  EXPECT_EQ(group(0, 4, ItemColor::BLUE), 3u);
  EXPECT_EQ(board.GetTheLowestBallRow(), 1);
  EXPECT_EQ(board.theLowestBall->Row, 1);

  BallManager& manager = *BallManager::instance();
  EXPECT_TRUE(manager.ballData.HasBall(Powerups::WATER));
  manager.RemoveBallRef(*level.At(1, 1));
  EXPECT_FALSE(manager.ballData.HasBall(Powerups::WATER));
  auto all = [](Ball&) { return true; };
  EXPECT_EQ(manager.GetConectedBalls(*level.At(0, 0), true, all, all).size(), 8u);
}

TEST(Board, ACreatureOnItsWayIsNoneOfTheBubblesInView) {
  LevelBench level(SmallLevel("4 1 4 1 4 1 4 1 4 1 4\n11 0 0 0 0 0 0 0 0 0\n", {.mode = 2}));
  BallManager& specials = *BallManager::instance();
  ASSERT_EQ(specials.GetInLookBalls().size(), 12u);
  mainscript::Instance()->FallBall(*level.At(1, 0));
  EXPECT_EQ(specials.GetInLookBalls().size(), 11u);
  EXPECT_TRUE(level.StepUntil([&] { return specials.GetInLookBalls().size() == 12; }, 3));  // it has landed
}

TEST(Board, AHelmetProtectsWhileItIsClosed) {
  LevelBench level(Level("1/7 1 1 1 1 1 1 1 1 1 1\n"));
  Ball& ball = *level.At(0, 0);
  EXPECT_TRUE(ball.isUnbreakable);
  for (bool isOpen : {true, false}) {
    ball.ShieldChangeState(isOpen);
    Builder().ChangeBallColorWithoutAttach(ball, isOpen ? ItemColor::BLUE : ItemColor::RED);  // registers it again
    EXPECT_EQ(ball.isUnbreakable, !isOpen);
  }
}

TEST(Board, AVineTakesOneHit) {
  LevelBench level(Level("1/10 1 1 1 1 1 1 1 1 1 1\n"));
  Ball& ball = *level.At(0, 0);
  ASSERT_TRUE(BallExpend::IsHaveVine(ball));
  EXPECT_TRUE(BallExpend::IsBallAbsoluteUnBreakAble(ball, true));
  EXPECT_FALSE(BallExpend::IsHaveVine(ball));
  EXPECT_FALSE(BallExpend::IsBallAbsoluteUnBreakAble(ball, true));
}

// What the game explains while a level is played, and how a touch ends it.
#include <gtest/gtest.h>

#include "board/LevelData.h"
#include "engine/draw/Camera.h"
#include "gameplay/GameEvent.h"
#include "gameplay/mainscript.h"
#include "gameplay/tests/support/LevelBench.h"
#include "gameplay/tests/support/SmallLevel.h"
#include "levelflow/EnergySupple.h"
#include "map/Guide.h"

namespace {

bool IsShown() { return Guide::Instance() && Guide::Instance()->object->Active(); }

TEST(Lesson, OfANewLevelLeavesTheFirstShotToThePlayer) {
  std::string text = SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n", {.moves = 9});
  LevelBench level(text, 2);
  ASSERT_TRUE(level.Started());
  EXPECT_TRUE(IsShown());
  level.Step(30);
  ASSERT_TRUE(level.Shoot(1, 4));
  EXPECT_FALSE(IsShown());
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.Moves(), 8);
  ASSERT_TRUE(level.Start(text, 3));
  EXPECT_FALSE(IsShown());
}

TEST(Lesson, OnTheLampTakesTheTouch) {
  LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n", {.usesEnergy = true}));
  ASSERT_TRUE(level.Started());
  for (bool onLamp : {false, true}) {
    int closed = 0;
    mainscript::Instance()->ShowRecycleBubbleGuide();
    Guide::Instance()->SetCallback([&] { ++closed; });
    level.Step(30);
    Vec2 lamp = Camera::Main()->ToScreen(EnergySupple::Instance()->object->Position());
    level.Tap(onLamp ? lamp : Vec2{540, 1200});
    level.Step(2);
    EXPECT_FALSE(IsShown());
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(level.State(), GameState::Playing);
  }
}

TEST(Lesson, OnTheSpiderComesWithItsBubbles) {
  LevelBench level(SmallLevel("1 1 1 1/5 4 4 4 4 1 1 1\n"), 42);
  ASSERT_TRUE(level.Started());
  for (int left : {61, 63, 62}) {
    mainscript::Instance()->LastBalls = left;
    mainscript::Instance()->ShowTurnLessons();
    EXPECT_EQ(IsShown(), left == 62);
  }
  level.Step(6 * 60);  // closes by itself
  EXPECT_FALSE(IsShown());
}

}  // namespace

// What the game explains while a level is played, and how a touch ends it.
#include <gtest/gtest.h>

#include "content/remote/ConfigManager.h"
#include "engine/draw/Camera.h"
#include "level/around/EnergySupple.h"
#include "level/plan/GameEvent.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "ui/shell/guide/Guide.h"

namespace {

bool IsShown() { return Guide::Instance() && Guide::Instance()->object->Active(); }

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
    ASSERT_TRUE(level.WaitForTurn());
    EXPECT_EQ(EnergySupple::Instance()->energyPercent, onLamp ? 20 : 0);
  }
}

// Starts the program anew with another value of a remote setting.
template <class T>
void Tune(LevelBench& level, const char* setting, T value) {
  ConfigManager::Instance().BackupStorage(setting, value);
  level.Restart("Null");
}

TEST(Lesson, OnTheNearlyFullLampComesOnce) {
  std::string text = SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n", {.usesEnergy = true});
  LevelBench level(text);
  Tune(level, "TutorialLevelEnergySupply", 17);
  ASSERT_TRUE(level.Start(text, 17));
  EnergySupple& lamp = *EnergySupple::Instance();
  for (auto [percent, shown] : {std::pair{80.f, false}, {90, true}, {92, false}}) {
    lamp.ReSetLampPercent(percent);
    mainscript::Instance()->LastBalls = 86;
    mainscript::Instance()->ShowTurnLessons();
    EXPECT_EQ(IsShown(), shown) << percent;
    EXPECT_EQ(lamp.isGuide, shown) << percent;
    if (shown) Guide::Instance()->HideGuide();
  }
}

TEST(Lesson, OnShootingLetsThePlayerShootInBothForms) {
  std::string text = SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n");
  LevelBench level(text);
  for (bool isNew : {true, false}) {
    Tune(level, "If_Use_New_Shoot_Guide", isNew);
    ASSERT_TRUE(level.Start(text, 1));
    level.Step(60);
    EXPECT_TRUE(mainscript::Instance()->shootGuideGO->Active());
    ASSERT_TRUE(level.Shoot(1, 4)) << isNew;
    EXPECT_FALSE(mainscript::Instance()->shootGuideGO->Active());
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

TEST(Lesson, IsClosedByATapWithoutAShot) {
  LevelBench level(SmallLevel("1 1 1 1/5 4 4 4 4 1 1 1\n"), 42);
  ASSERT_TRUE(level.Started());
  Vec2 place = level.CellOnScreen(2, 4);
  double moves = level.Moves();
  for (bool aims : {false, true}) {
    mainscript::Instance()->LastBalls = 62;
    mainscript::Instance()->ShowTurnLessons();
    level.Step(30);
    level.Press(place);
    level.Step(aims ? 30 : 6);
    level.Release();
    level.Step(2);
    EXPECT_FALSE(IsShown());
    EXPECT_EQ(level.Moves(), moves - aims) << "who holds the finger down aims";
  }
}

}  // namespace

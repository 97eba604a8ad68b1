// What somebody does who doesn't know the game yet.
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/CommonModel.h"
#include "level/around/lessons/ReflectionGuide.h"
#include "level/around/props/PropsTips.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr std::string_view kRow = "1 1 1 1 4 4 4 4 1 1 1\n";

TEST(NewPlayer, LiftsHisFingerUnderThePause) {
  LevelBench level(SmallLevel(kRow));
  ASSERT_TRUE(level.Aim(1, 4));
  level.Back();
  ASSERT_TRUE(level.See("PAUSE"));
  level.Release();
  level.Step(60);
  EXPECT_EQ(level.Moves(), 20);
  ASSERT_TRUE(level.Tap("CONTINUE"));
  level.Step(60);
  EXPECT_EQ(level.Moves(), 20);
  ASSERT_TRUE(level.Shoot(1, 4));
  EXPECT_EQ(level.Moves(), 19);
}

TEST(NewPlayer, IsToldHowToShootUntilHeHas) {
  constexpr std::string_view kHint = "Drag to aim, release to shoot!";
  LevelBench level(SmallLevel(kRow), 1);
  auto aimAndCancel = [&] {
    level.Press(level.CellOnScreen(3, 4));
    level.Step(6);
    EXPECT_FALSE(level.Shows(kHint));
    level.Move({540, 100});
    level.Release();
    level.Step(60);
  };
  ASSERT_TRUE(level.See(kHint));
  level.Step(60);
  level.Back();
  for (std::string_view button : {"CONTINUE", "recycle_circle"}) {
    ASSERT_TRUE(level.Tap(button));
    level.Step(60);
    EXPECT_TRUE(level.Shows(kHint)) << button;
  }
  aimAndCancel();
  EXPECT_TRUE(level.Shows(kHint));
  EXPECT_TRUE(ReflectionGuide::Instance()->background->object->Active());
  EXPECT_EQ(level.Moves(), 20);
  ASSERT_TRUE(level.Shoot(1, 4) && level.WaitForTurn());
  aimAndCancel();
  EXPECT_FALSE(level.Shows(kHint));
}

TEST(NewPlayer, SwapsAsTheLessonSaid) {
  LevelBench level(SmallLevel(kRow, {.order = "rbr"}), 2);
  level.Step(60);
  ASSERT_TRUE(level.Tap("recycle_circle"));
  level.Step(60);
  EXPECT_EQ(level.ShotColor(), ItemColor::BLUE);
  EXPECT_EQ(level.Moves(), 20);
}

double RoomAboveLauncher() {
  mainscript& game = *mainscript::Instance();
  return game.GetLowestBallPosition() - game.launcher->GetLaunchStartPosition().y;
}

TEST(NewPlayer, ResizesTheWindowInALevel) {
  LevelBench level(SmallLevel(kRow), 8);
  std::string text = LevelData::GetLevelstring(25);
  for (auto [from, to] : {std::pair{2800, 1920}, {1920, 2800}}) {
    Screen::SetSize(1080, to);
    ASSERT_TRUE(level.Start(text, 25));
    double room = RoomAboveLauncher();
    Screen::SetSize(1080, from);
    ASSERT_TRUE(level.Start(text, 25));
    Screen::SetSize(1080, to);
    level.Step(90);
    EXPECT_NEAR(RoomAboveLauncher(), room, 0.05) << to;
    for (int shot = 0; shot < 4; ++shot) {
      ASSERT_TRUE(SimplePlayer(level).Shoot());
      ASSERT_TRUE(level.WaitForTurn());
      EXPECT_GT(RoomAboveLauncher(), 0.4) << to;
    }
  }
}

TEST(NewPlayer, ResizesTheWindowDuringALesson) {
  LevelBench level(SmallLevel(kRow));
  auto top = [] { return Camera::Main()->ToViewport(creatorBall::Instance()->GetSquare(0, 0)->object->Position()).y; };
  level.Load(LevelData::GetLevelstring(41), 41);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Tutorial; }, 20));
  Screen::SetSize(1080, 2800);
  level.Step(30);
  double taught = top();
  ASSERT_TRUE(level.ReadLessons());
  EXPECT_NEAR(top(), taught, 0.001);
}

TEST(NewPlayer, ResizesTheWindowWhileTheBarsComeIn) {
  LevelBench level(SmallLevel(kRow));
  auto bars = [] {
    MenuManager& hub = *MenuManager::Instance();
    std::vector<Vec2> places;
    for (Object* bar : {hub.MenuTarget->Child(0), hub.MenuGameBottom->Child(0), PropsTips::Instance()->object})
      places.push_back(UIRect::Of(bar)->anchoredPosition);
    return places;
  };
  auto standing = bars();
  level.Load(SmallLevel(kRow), 7);
  ASSERT_TRUE(level.StepUntil([&] { return bars() != standing; }, 5));
  Screen::SetSize(1080, 2800);
  ASSERT_TRUE(level.ReadLessons());
  EXPECT_EQ(bars(), standing);
}

TEST(NewPlayer, IsNotSentIntoALevelThatCannotBePlayed) {
  TestBench bench("map");
  const std::pair<std::string, const char*> cases[] = {
      {SmallLevel(kRow, {.mode = 1}), "line 1: found \"MODE 1\""},
      {SmallLevel(kRow, {.mode = 3}), "line 1: found \"MODE 3\""},
      {SmallLevel(kRow, {.mode = 2}), "line 1: found \"MODE 2\""},  // and no pet
      {SmallLevel(kRow, {.moves = 0}), "line 3: found \"LIMIT 0/0\""},
      {SmallLevel(""), "line 10: found \"the end\""},
      {SmallLevel("0 0 0\n"), "line 11: found \"the end\""},
  };
  int number = 10;
  for (const auto& [text, error] : cases) {
    Assets::Put("level:" + std::to_string(++number) + ".txt", text);
    LevelData::recordLevelDict->clear();
    CommonModel::Instance().SetOpenLevel(number);
    Scenes::Load("game");
    bench.Step(2);
    EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 10)) << error;
    EXPECT_TRUE(bench.TakeError(error)) << error;
    EXPECT_EQ(CommonModel::Instance().GetLevelStarsCount(number), 0);
  }
}

}  // namespace

/*
 * Runs the application on a TestBench, which opens a scene and moves time on step by step, and
 * checks leaving, launching, timers, touches, grids and the measured frame rate. What the launch
 * has to see, such as the pretended memory, is set before the bench starts or restarts. The tests
 * then step and look at the state that the application's parts share.
 */
#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/app/Sight.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/objects/World.h"
#include "engine/services/Analytics.h"
#include "engine/services/Device.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Canvas.h"
#include "foundation/player/FPSController.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/runtime/Timer.h"
#include "foundation/runtime/UiTouchHelper.h"
#include "foundation/runtime/WidgetHelpers.h"

TEST(Application, ClosingTheWindowLeavesInGoodOrder) {
  TestBench bench("menu");
  bench.Step(10);
  ApplicationManager::s_OnApplicationQuit->Add([] { Preferences::SetInt("Left", 1); });
  App::AskToExit();
  ASSERT_TRUE(bench.StepUntil(App::IsExiting, 1));
  EXPECT_EQ(Analytics::Sent().back().name, "App_Exit");
  EXPECT_TRUE(World::Get().ActiveScene().Roots().empty());
  App::Finish();
  Preferences::Forget();
  // Asked after Finish and Forget, so what the quit listener set must have been saved by then.
  EXPECT_EQ(Preferences::GetInt("Left"), 1);
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST(Application, LaunchesOnce) {
  // Set before the bench, because the launch picks its frame rate by memory: 45 here, and 60 with
  // 4096 further down.
  Device::Pretend().memoryMB = 2048;
  TestBench bench("menu");
  ApplicationManager* hub = ApplicationManager::Instance();
  EXPECT_EQ(App::FrameRate(), 45);
  // A rate that the launch doesn't pick. If loading "menu" again repeated the launch, 45 would
  // come back and the check for 1 would fail.
  App::SetFrameRate(1);
  LoadingPriority before = Scenes::Priority();
  ApplicationManager::LoadScene("menu");
  EXPECT_EQ(Scenes::Priority(), LoadingPriority::High);
  bench.Step(2);
  EXPECT_EQ(Scenes::Priority(), before);
  EXPECT_EQ(World::Get().FindAll<ApplicationManager>(), std::vector{hub});
  EXPECT_EQ(World::Get().FindAll<MainApplicationManager>().size(), 1u);
  EXPECT_EQ(App::FrameRate(), 1);

  // While the load is held, "menu" stays the active scene, yet the priority must still return to
  // what it was.
  SceneLoad held = ApplicationManager::LoadSceneAsync("map");
  held.Hold();
  EXPECT_TRUE(bench.StepUntil([&] { return Scenes::Priority() == before; }, 1));
  EXPECT_EQ(Scenes::ActiveName(), "menu");

  Device::Pretend().memoryMB = 4096;
  bench.Restart("menu");
  EXPECT_EQ(App::FrameRate(), 60);
}

// As the level model does it: its timer fires, and it sets the next one.
TEST(Application, ATimerMayReplaceItselfWhileItFires) {
  Calendar::SetNow(DateTime(2024, 5, 1, 12));
  TestBench bench("menu");
  int fired = 0;
  std::shared_ptr<TimerEvent1> timer;
  std::function<void()> plan = [&] {
    // This destroys the timer whose callback is running. False takes it away without firing it, or
    // the count would run ahead of the minutes.
    if (timer) Timer::DestroyTimer1(timer, false);
    timer = Timer::AddTimer1(Calendar::LocalNow().AddMinutes(1), [&] { ++fired, plan(); });
  };
  plan();
  for (int minute = 1; minute <= 3; ++minute) {
    bench.Step();
    Calendar::Advance(TimeSpan(0, 1, 0));
    bench.Step();
    EXPECT_EQ(fired, minute);
  }
  EXPECT_EQ(bench.TakeErrors(), "");
  // True fires it once more on the way out, so 3 becomes 4.
  Timer::DestroyTimer1(timer, true);
  EXPECT_EQ(fired, 4);

  // Both timers are due at once, so a single step has to run the outer one and then the inner one.
  Timer::AddTimer1(Calendar::LocalNow(), [&] { Timer::AddTimer1(Calendar::LocalNow(), [&] { fired = 0; }); });
  bench.Step();
  EXPECT_EQ(fired, 0);  // what a timer adds is asked in the same frame
}

TEST(Application, OnlyAFingerThatIsThereTouchesTheInterface) {
  TestBench bench("widgets");
  bench.Step();
  Vec2 button = Sight::Buttons().front().place;
  // Buttons are there, but without a finger nothing counts as touched.
  EXPECT_FALSE(UiTouchHelper::IsTouchedUI());
  bench.Press(button);
  EXPECT_TRUE(UiTouchHelper::IsTouchedUI());
}

TEST(Application, AFilledGridShowsNoMoreThanItWasGiven) {
  TestBench bench;
  Object* grid = Object::Create("grid");
  // The first child is the sample for the copies; it starts hidden, so filling has to show it.
  Object::Create("slot", grid)->SetActive(false);
  // Gives the indexes that the callback got, then a sign for each child: + for shown, - for
  // hidden.
  auto shown = [&](int count) {
    std::string places;
    GameUtils::FillGameObjectWithFirstChild(grid, count, [&](int i, Object&) { places += std::to_string(i); });
    for (Object* child : grid->Children()) places += child->Active() ? "+" : "-";
    return places;
  };
  EXPECT_EQ(shown(3), "012+++");
  // Surplus children are hidden, not destroyed, so three remain, and the next call shows the
  // second one again.
  EXPECT_EQ(shown(1), "0+--");
  EXPECT_EQ(shown(2), "01++-");
  GameUtils::FillGameObjectWithFirstChild<Canvas>(grid, 4, nullptr);
  EXPECT_EQ(grid->ChildCount(), 4);
  // This child has no children itself, so there is no sample to copy.
  EXPECT_THROW(GameUtils::FillGameObjectWithFirstChild(grid->Child(0), 1), std::invalid_argument);
  EXPECT_THROW(GameUtils::AddChild(grid, "", 5, nullptr), std::invalid_argument);
  Assets::Put("Slot.json", "{}");
  // The grid has four children already, so filling up to 5 makes just one, at index 4.
  GameUtils::AddChild(grid, "Slot", 5, nullptr);
  EXPECT_EQ(grid->Child(4)->name, "Slot(Clone)");

  Object* row = Object::Create("row");
  Object* sample = Object::Create("sample");
  sample->Add<Canvas>();
  GameUtils::AddChild<Canvas>(row, sample, 2, [](int i, Canvas& canvas) { canvas.object->name = std::to_string(i); });
  EXPECT_EQ(row->Child(1)->name, "1");
}

TEST(Application, TheFrameRateIsMeasuredOnDemand) {
  TestBench bench("menu");
  FPSController::Init();
  FPSController& rate = FPSController::Instance();
  bench.Step(20, 0.1);
  // Twenty steps leave the rate at 0, since nothing is measured until the switch below is on.
  EXPECT_EQ(rate.realtimeFPS, 0);
  FPSController::isOpenFpsChesk = true;
  bench.Step(30, 0.1);
  // Steps of 0.1 seconds make 10 frames a second.
  EXPECT_NEAR(rate.realtimeFPS, 10, 0.1);
  EXPECT_EQ(rate.GetCurFPSType(), FPSController::FPSType::Ultralow);
  EXPECT_NEAR(rate.recordFPSTimes, 1.1, 0.2);
  bench.Step(120);
  EXPECT_EQ(rate.fpsType, FPSController::FPSType::High);
  EXPECT_EQ(rate.recordFPSTimes, 0);
}

#include "ui/kit/AnimSystem.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"

TEST(AnimSystem, MovesWaitRunAndRepeat) {
  TestBench bench;
  Object* star = Object::Create("star");
  int passes = 0;
  AnimSystem::Move(
      star, Vec3{0, 0}, {1, 0}, 0.2f, true,
      {.delayTime = 0.1f, .repeatType = RepeatType::PingPang, .repeatCount = 2, .callBack = [&] { ++passes; }});
  bench.Step(2, 0.1);
  EXPECT_NEAR(star->LocalPosition().x, 0.5, 0.01);
  bench.Step(1, 0.1);
  EXPECT_NEAR(star->LocalPosition().x, 1, 0.01);
  bench.Step(5, 0.1);
  EXPECT_NEAR(star->LocalPosition().x, 0, 0.01);
  EXPECT_EQ(passes, 2);
}

TEST(AnimSystem, ALoadedSceneFinishesAllEvenWhatRestartsItself) {
  TestBench bench;
  AnimSystem::SetChangeSceneEvent();
  float value = 0;
  int pulses = 0;
  std::function<void()> pulse = [&] {
    ++pulses;
    AnimSystem::CustomMethodToFloat([](float) {}, 0, 1, 1, {.callBack = pulse});
  };
  pulse();
  AnimSystem::CustomMethodToFloat([&](float now) { value = now; }, 0, 5, 10, {.delayTime = 3});
  Scenes::Load("widgets");
  bench.Step(2);
  EXPECT_EQ(value, 5);
  EXPECT_LT(pulses, 10);
}

TEST(EaseManager, CurvesBeginAndEndWhereTheyShould) {
  for (int type = 0; type <= 30; ++type) {
    auto curve = EaseManager::ToEaseFunction(static_cast<EaseManager::EaseType>(type));
    EXPECT_NEAR(curve(0, 1, 0, 0), 0, 2e-3) << type;
    EXPECT_NEAR(curve(1, 1, 0, 0), 1, 2e-3) << type;
  }
  for (int type = 0; type <= 37; ++type) {
    EXPECT_NEAR(Interpolate(static_cast<InterpType>(type), 2, 4, 0, 3), 2, 5e-3) << type;
    EXPECT_NEAR(Interpolate(static_cast<InterpType>(type), 2, 4, 3, 3), 4, 5e-3) << type;
  }
  EXPECT_EQ(Interpolate(static_cast<InterpType>(38), 2, 4, 1, 3), 0);
}

#include "ui/kit/AnimSystem.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"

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

TEST(AnimSystem, TurnsGoByQuaternions) {
  TestBench bench;
  Object* star = Object::Create("star");
  star->SetAngle(10);
  AnimSystem::Rotation(star, std::nullopt, Vec3{0, 0, 90}, 1);
  bench.Step(1, 0.5);
  EXPECT_NEAR(star->Angle(), 50, 0.01);
  bench.Step(1, 0.6);
  EXPECT_NEAR(star->Angle(), 90, 0.01);
}

TEST(AnimSystem, RequestsMayBePutTogetherPieceByPiece) {
  TestBench bench;
  Object* star = Object::Create("star");
  using P = AnimParamType;
  AnimSystem::ValueTo(
      {{P::GameObj, star}, {P::AnimType, AnimType::LocalScale}, {P::ToV3, Vec3{4, 2, 1}}, {P::Time, 1.0f}});
  Vec4 last;
  AnimSystem::CustomMethodToVector4([&](Vec4 now) { last = now; }, {0, 0, 0, 0}, {1, 2, 3, 4}, 1);
  bench.Step(1, 0.5);
  EXPECT_EQ(star->LocalScale(), Vec3(2, 1, 0.5));
  EXPECT_EQ(last, Vec4(0.5, 1, 1.5, 2));
  EXPECT_THROW(AnimSystem::ValueTo({{P::Time, 1}}), std::invalid_argument);
}

TEST(AnimSystem, AColourIsForPicturesAndAnAlphaForAll) {
  TestBench bench;
  Object* panel = Object::Create("panel");
  panel->Add<Image>();
  Text& text = Object::Create("text", panel)->Add<Text>();
  AnimSystem::ColorTo(panel, {0, 0, 0, 1}, {0, 0, 0, 1}, 0, {.isChild = true});
  EXPECT_EQ(panel->Get<Image>()->Tint(), (Color{0, 0, 0, 1}));
  EXPECT_EQ(text.Tint(), Color());
  AnimSystem::AlphaTo(panel, 0.5f, 0.5f, 0, {.isChild = true});
  EXPECT_EQ(text.Tint().a, 0.5f);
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

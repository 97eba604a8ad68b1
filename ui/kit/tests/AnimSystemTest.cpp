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

TEST(AnimSystem, WhatHasNothingToChangeGoesWithoutAWord) {
  TestBench bench;
  AnimSystem::SetChangeSceneEvent();
  int ends = 0;
  AnimSystem::UguiMove(Object::Create("no rectangle"), std::nullopt, {1, 0}, 0.1f, {.callBack = [&] { ++ends; }});
  bench.Step(2, 0.1);
  EXPECT_EQ(ends, 0);
  AnimSystem::Scale(Object::Create("of the old scene"), std::nullopt, {2, 2, 1}, 10, {.callBack = [&] { ++ends; }});
  Scenes::Load("widgets");
  bench.Step(2);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST(AnimSystem, CallbacksMayEndOthers) {
  TestBench bench;
  std::string ended;
  float last = 0;
  auto begin = [&](float time, std::function<void()> callBack) {
    return AnimSystem::CustomMethodToFloat([&](float now) { last = now; }, 0, time, time, {.callBack = callBack});
  };
  AnimRef first = begin(0.5f, [&] { ended += "first "; });
  begin(0.5f, [&] { AnimSystem::StopAnim(first, true); });
  AnimRef third;
  begin(9, [&] { AnimSystem::StopAnim(third); });
  third = begin(9, [&] { ended += "third "; });
  bench.Step(1, 0.5);
  EXPECT_NEAR(last, 0.5, 0.02);
  AnimSystem::FinishAllAnim();
  EXPECT_EQ(ended, "first ");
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

TEST(EaseManager, CurvesTakeTheirOwnWays) {
  struct Way {
    double third, later;  // after 0.3 and 0.7 of the time
  };
  const Way normalised[] = {{0.3, 0.7},       {0.109, 0.546},   {0.454, 0.891},   {0.2061, 0.7939}, {0.09, 0.49},
                            {0.51, 0.91},     {0.18, 0.82},     {0.027, 0.343},   {0.657, 0.973},   {0.108, 0.892},
                            {0.0081, 0.2401}, {0.7599, 0.9919}, {0.0648, 0.9352}, {0.0024, 0.1681}, {0.8319, 0.9976},
                            {0.0389, 0.9611}, {0.0078, 0.125},  {0.875, 0.9922},  {0.0312, 0.9688}, {0.0461, 0.2859},
                            {0.7141, 0.9539}, {0.1, 0.9},       {-0.0039, 0.125}, {0.875, 1.0039},  {0.0239, 0.9761},
                            {0.027, 0.343},   {0.657, 0.973},   {0.108, 0.892},   {0.0694, 0.3194}, {0.6806, 0.9306},
                            {0.045, 0.955}};
  const Way tweened[] = {{0.3, 0.7},        {0.3, 0.7},        {-0.0802, 0.0929}, {0.9071, 1.0802}, {0.8187, 1.0423},
                         {-0.0788, 1.0788}, {-0.0008, 1.0008}, {0.5497, 0.4503},  {0.09, 0.49},     {0.51, 0.91},
                         {0.18, 0.82},      {0.027, 0.343},    {0.657, 0.973},    {0.108, 0.892},   {0.468, 0.532},
                         {0.0081, 0.2401},  {0.7599, 0.9919},  {0.0648, 0.9352},  {0.4872, 0.5128}, {0.0024, 0.1681},
                         {0.8319, 0.9976},  {0.0389, 0.9611},  {0.4949, 0.5051},  {0.109, 0.546},   {0.454, 0.891},
                         {0.2061, 0.7939},  {0.4045, 0.5955},  {0.0068, 0.124},   {0.8759, 0.9932}, {0.0307, 0.9692},
                         {0.4927, 0.5073},  {0.6806, 0.9306},  {0.0694, 0.3194},  {0.045, 0.955},   {0.3862, 0.6138},
                         {-0.0038, 0.125},  {0.875, 1.0038},   {-0.0154, 1.0154}};
  for (size_t type = 0; type < std::size(normalised); ++type) {
    auto curve = EaseManager::ToEaseFunction(static_cast<EaseManager::EaseType>(type));
    EXPECT_NEAR(curve(0.3f, 1, 0, 0), normalised[type].third, 2e-4) << type;
    EXPECT_NEAR(curve(0.7f, 1, 0, 0), normalised[type].later, 2e-4) << type;
  }
  for (size_t type = 0; type < std::size(tweened); ++type) {
    auto at = [&](float time) { return Interpolate(static_cast<InterpType>(type), 0, 1, time, 1); };
    EXPECT_NEAR(at(0.3f), tweened[type].third, 2e-4) << type;
    EXPECT_NEAR(at(0.7f), tweened[type].later, 2e-4) << type;
  }
}

TEST(AnimSystem, TheCallbackSeesThePassThatEndedAndMayMakeItTheLast) {
  TestBench bench;
  int passes = 0;
  AnimRef anim = AnimSystem::Scale(Object::Create("ball"), Vec3(1, 1, 1), Vec3(2, 2, 2), 0.1f,
                                   {.repeatType = RepeatType::PingPang});
  anim->options.callBack = [&] {
    ++passes;
    EXPECT_EQ(anim->m_toV3.x, 2);
    anim->options.repeatType = RepeatType::Once;
  };
  bench.Step(30);
  EXPECT_EQ(passes, 1);
}

// Animators, their groups and triggers; routes and shakes.
#include "engine/time/Time.h"
#include "engine/ui/AlphaGroup.h"
#include "ui/kit/anim/CyAnimationCommonTrigger.h"
#include "ui/kit/anim/CyLookAnimators.h"
#include "ui/kit/anim/CyPlaceAnimators.h"
#include "ui/kit/anim/JumpIntoAnimation.h"
#include "ui/kit/anim/RouteAnimation.h"
#include "ui/kit/anim/RouteLoopingMoving.h"
#include "ui/kit/anim/ShakeEffects.h"
#include "ui/kit/anim/TweenExtensions.h"
#include "ui/kit/tests/support/CanvasTest.h"

namespace {

using Loop = CyAnimator::ELoopMode;

class Animators : public CanvasTest {
 protected:
  // From x 0 to 1, so that its place tells its progress.
  CyAnimatorMovement& Mover(double delay, double length, Loop loop = Loop::ONCE, Object* parent = nullptr) {
    auto& mover = Object::Create("Mover", parent)->Add<CyAnimatorMovement>();
    mover.TargetPosition = {1, 1};
    mover.AnimationDelay = delay;
    mover.AnimationLength = length;
    mover.LoopMode = loop;
    return mover;
  }
  static double X(const Component& on) { return on.object->LocalPosition().x; }
};

TEST_F(Animators, EachLoopModeTakesItsCourse) {
  std::pair<Loop, std::vector<double>> cases[] = {{Loop::ONCE, {0, 0.4, 0.8, 1, 1, 1}},
                                                  {Loop::LOOP, {0, 0.4, 0.8, 1, 1, 0.4}},
                                                  {Loop::PINGPONG, {0, 0.4, 0.8, 0.8, 0.4, 0}}};
  for (const auto& [loop, course] : cases) {
    auto& mover = Mover(0, 0.25, loop);
    mover.Play();
    for (size_t frame = 0; frame < course.size(); ++frame) {
      bench.Step(1, 0.1);
      EXPECT_NEAR(X(mover), course[frame], 1e-5) << ToName(loop) << " in frame " << frame;
    }
  }
}

TEST_F(Animators, PlayingAgainFinishesTheRunAndStoppingDoesNot) {
  auto& mover = Mover(0, 1);
  std::vector<double> finishedAt;
  mover.DisposableOnFinish = [&](CyAnimator& one) { finishedAt.push_back(X(one)); };
  mover.Play();
  Wait(0.3);
  mover.Play();
  EXPECT_EQ(X(mover), 0);
  Wait(0.51);
  mover.Stop();
  Wait(1);
  EXPECT_NEAR(X(mover), 0.5, 0.011);
  EXPECT_EQ(finishedAt, std::vector<double>{1});
}

TEST_F(Animators, ChannelsHaveTheirOwnEasesAndSpeedCountsOnlyInRealTime) {
  auto& mover = Mover(0, 1);
  mover.EaseTypes = {EaseManager::EaseType::InQuad, EaseManager::EaseType::OutQuad};
  mover.Animate(0.5);
  EXPECT_EQ(mover.object->LocalPosition(), Vec3(0.25, 0.25));
  mover.InterpolateMode = CyAnimator::EInterpolateMode::IndependentEase;
  mover.Animate(0.5);
  EXPECT_EQ(mover.object->LocalPosition(), Vec3(0.25, EaseManager::OutQuad(0.5, 1, 0, 0)));

  auto &scaled = Mover(0, 1), &real = Mover(0, 1);
  scaled.PlaySpeed = real.PlaySpeed = 2;
  real.UseTimeScale = false;
  scaled.Play();
  real.Play();
  Wait(0.26);
  EXPECT_NEAR(X(scaled), 0.25, 1e-5);
  EXPECT_NEAR(X(real), 0.5, 1e-5);
}

TEST_F(Animators, KindsChangeTheirTarget) {
  Object* box = Box().object;
  Object* goal = Box({300, 200}).object;
  Object* driver = Object::Create("Driver");
  driver->Add<CyAnimatorAlpha>().TargetAlpha = 0;
  auto& tint = driver->Add<CyAnimatorMaterialSetColor>();
  tint.PropertyName = "_OutlineColor";
  tint.TargetColor = {1, 0, 0, 1};
  auto& number = driver->Add<CyAnimatorMaterial>();
  number.PropertyName = "location";
  number.TargetValue = 4;
  driver->Add<CyAnimatorMovementTargetObject>().TargetPosObject = goal;
  driver->Add<CyAnimatorSetEnable>().targetEnable = 1;
  auto& group = driver->Add<CyAnimatorTotalCommander>();
  group.SetTarget(box);
  group.PlayAll();
  Wait(0.26);
  const Material& material = box->Get<Image>()->material;
  EXPECT_FALSE(box->Active());
  EXPECT_NEAR(box->Get<AlphaGroup>()->alpha, 0.5, 1e-5);
  EXPECT_NEAR(material.ColorOf("_OutlineColor").g, 0.5, 1e-5);
  EXPECT_NEAR(material.Number("location"), 2, 1e-5);
  Wait(0.3);
  EXPECT_TRUE(box->Active());
  EXPECT_EQ(box->Position(), goal->Position());
}

TEST_F(Animators, AGroupEndsWithItsLongestAnimatorsFirstPassAndMayPlayAgainThen) {
  auto& group = Object::Create("Group")->Add<CyAnimatorTotalCommander>();
  group.PlayAll();
  EXPECT_NE(bench.TakeErrors(), "");
  Mover(0.2, 0.5, Loop::ONCE, group.object);
  Mover(0, 0.3, Loop::LOOP, group.object).LoopInterval = 0.5;
  group.SetPlaySpeed(0);
  EXPECT_NE(bench.TakeErrors(), "");
  EXPECT_NEAR(group.GetAnimationLength(), 0.8, 1e-9);

  std::vector<double> ends;
  group.PlayAll([&] {
    ends.push_back(Time::Now());
    group.PlayAll([&] { ends.push_back(Time::Now()); });
  });
  Wait(2);
  ASSERT_EQ(ends.size(), 2u);
  EXPECT_NEAR(ends[0], 0.3, 0.03);
  EXPECT_NEAR(ends[1], 0.6, 0.06);
}

TEST_F(Animators, ATriggerStartsAfterItsDelayAndASecondPlayCancelsTheFirst) {
  auto& mover = Mover(0, 1);
  Object* effect = Object::Create("Effect");
  auto& trigger = Box().object->Add<CyAnimationCommonTrigger>();
  auto& entry = trigger.TriggerList.emplace_back();
  entry.triggerType = CommonTriggerType::OnClick;
  entry.fpTotalCommanderList.push_back({&mover.object->Add<CyAnimatorTotalCommander>(), {}, 0.5});
  entry.fxObjectList.push_back({effect, {}, 0.5});
  bool cancelledEnd = false, end = false;
  trigger.Play(CommonTriggerType::OnClick, [&] { cancelledEnd = true; });
  Wait(0.3);
  bench.Tap(Pixel({}));
  Wait(0.4);
  EXPECT_FALSE(mover.IsPlaying() || effect->Active());
  Wait(0.2);
  EXPECT_TRUE(mover.IsPlaying() && effect->Active());

  trigger.Play(CommonTriggerType::OnClick, [&] { end = true; });
  Wait(1.4);
  EXPECT_FALSE(end);
  Wait(0.2);
  EXPECT_TRUE(end && !cancelledEnd);
  trigger.object->SetActive(false);
  EXPECT_EQ(X(mover), 0);
  EXPECT_FALSE(effect->Active());
}

TEST_F(Animators, AnItemDrawsBackFliesAndArrivesUnlessItIsDestroyed) {
  Object *item = Object::Create("Item"), *lost = Object::Create("Lost");
  int arrived = 0;
  RouteAnimation route;
  for (Object* one : {item, lost}) route.FlyTemplates(one, {3, 0}, 1, 0.2, [&] { ++arrived; });
  EXPECT_FALSE(route.ActiveRouteMove(item));
  Wait(0.44);
  EXPECT_NEAR(item->Position().x, -0.9, 0.05);
  Destroy(lost);
  Wait(0.6);
  EXPECT_EQ(item->Position(), Vec3(3, 0));
  EXPECT_NEAR(item->LocalScale().x, 0.2, 1e-6);
  EXPECT_EQ(arrived, 1);

  EXPECT_EQ(TweenExtensions::GetRewardNormalAnim(item, 2), 0.25);
  Wait(0.3);
  EXPECT_EQ(item->LocalScale(), Vec3(1, 1, 1));
}

TEST_F(Animators, ALoopingPathPassesSeveralPointsInAFrameAndSurvivesHavingNoLength) {
  Object* points = Object::Create("Points");
  for (Vec2 place : {Vec2{0, 0}, {1, 0}, {1, 1}, {0, 1}}) Object::Create("Point", points)->SetLocalPosition(place);
  auto& spark = Object::Create("Spark")->Add<RouteLoopingMoving>();
  spark.loopingPointsPanel = points;
  spark.speed = 25;
  spark.SetPlay(true);
  int arrivals = 0;
  spark.SetArriveCallBack([&] { ++arrivals; });
  bench.Step(1, 0.1);
  EXPECT_EQ(spark.object->Position(), Vec3(0.5, 1));
  EXPECT_EQ(arrivals, 1);
  points->SetLocalScale(0);
  bench.Step();
  EXPECT_EQ(spark.flag, 2);
}

TEST_F(Animators, AJumpEndsInItsTargetUnlessItIsReset) {
  auto& jump = Object::Create("Frog")->Add<JumpIntoAnimation>();
  jump.jumpToTarget = Box({200, 200}).object;
  jump.StartAnimation();
  Wait(0.3);
  jump.ResetAnimation();
  Wait(1);
  EXPECT_TRUE(jump.object->Active() && jump.object->Position() == Vec3());
  jump.StartAnimation();
  Wait(1.1);
  EXPECT_TRUE(!jump.object->Active() && jump.object->Position() == jump.jumpToTarget->Position());
}

TEST_F(Animators, ShakesDieDownAndLeaveThingsAsTheyWere) {
  auto& picture = camera->object->Add<AdvanceShakeController>();
  auto& viewport = camera->object->Add<ShakeCamera>();
  viewport.cam = camera;
  viewport.ShakeOpen();
  auto& reminder = Put<ShakeRemindImg>(Box({5, 0}).object, [](auto& it) {
    it.positionShake = {12, 0};
    it.shakeBetweenTime = 2;
  });
  auto reach = [&](double seconds) {
    double most = 0;
    for (double t = 0; t < seconds - kStep / 2; t += kStep)
      Wait(kStep), most = std::max(most, std::abs(X(reminder) - 5));
    return most;
  };
  EXPECT_NEAR(reach(0.1), 12, 0.7);
  EXPECT_NE(camera->viewportCorner, Vec2());
  Wait(0.4);
  EXPECT_EQ(camera->viewportCorner, Vec2());
  EXPECT_EQ(picture.m_size, 1);
  Wait(0.1);
  EXPECT_NEAR(picture.m_size, 0.5 / 1.1, 0.01);
  Wait(0.42);
  EXPECT_NEAR(reach(0.22), 2, 0.2);
  EXPECT_TRUE(!picture.Enabled() && picture.m_size == 1);
  EXPECT_EQ(reach(1.9), 0);
  EXPECT_NEAR(reach(0.3), 12, 0.7);
}

TEST_F(Animators, ClipsArePlayedByATriggerAndRepeatedByAnAnimator) {
  auto& player = Put<ClipPlayer>(Box().object, [](auto& it) {
    it.clips["pop"] = Assets::Load<Clip>("Clips/PopIn");
    it.playsAtOnce = false;
  });
  double length = player.Of()->Length();
  int ends = 0;
  player.ended.Add([&](const std::string&) { ++ends; });
  auto& trigger = Put<CyAnimationCommonTrigger>(Box().object, [&](auto& it) {
    auto& entry = it.TriggerList.emplace_back();
    entry.triggerType = CommonTriggerType::Custom1;
    entry.clipList.push_back({&player, "", 0.2});
    entry.fxObjectList.push_back({nullptr, Assets::Load<Template>("UI/Badge"), 0, {}});
    entry.fxObjectList.back().fxLayer = CyAnimationCommonTrigger::FxUIDepthType::Behind;
  });
  EXPECT_EQ(trigger.GetTriggerTypeAnimLength(CommonTriggerType::Custom1), 0.2 + length);
  trigger.PlayType(CommonTriggerType::Custom1);
  Object* behind = canvas->Child(trigger.object->SiblingIndex() - 1);
  EXPECT_TRUE(behind->name == "Badge_Root" && behind->Find("Badge")->Active());
  Wait(0.3 + length);
  EXPECT_EQ(ends, 1);

  auto& repeater = player.object->Add<CyBaseAnimator>();
  repeater.targetAnimation = player;
  repeater.animation_intervalTime = 1;
  repeater.AnimationLength = 100;
  repeater.InterpolateMode = CyAnimator::EInterpolateMode::Curve;
  repeater.curves[0].Curve.keys = {{0, 1}};
  repeater.Play();
  Wait(2 * length + 1.5);
  EXPECT_EQ(ends, 3);
}

TEST_F(Animators, ABubbleRocksUntilItIsHidden) {
  auto& bubble = Object::Create("Bubble")->Add<BallShakeSelf>();
  bubble.rotates = {{0.2, {0, 0, 10}}, {0.2, {0, 0, -10}}};
  Wait(0.6);
  EXPECT_NEAR(bubble.object->Angle(), 10, 1);
  bubble.object->SetActive(false);
  Wait(0.3);
  double resting = bubble.object->Angle();
  Wait(0.1);
  EXPECT_EQ(bubble.object->Angle(), resting);
}

}  // namespace

#include "engine/time/Tween.h"

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/time/Curve.h"
#include "engine/time/Time.h"

namespace {

class Tweening : public testing::Test {
 protected:
  Object* ball = Object::Create("ball");
  void TearDown() override {
    World::Get().Clear();
    Tweens::Restart();
  }
  void Frames(int count, double seconds = 0.1) {
    for (int i = 0; i < count; ++i) RunFrame(seconds);
  }
};

}  // namespace

TEST_F(Tweening, MovesCompleteOnTimeAlsoWhenHidden) {
  int done = 0;
  MoveTo(ball, {1, 2}, 0.5).SetEase(Ease::Linear).OnDone([&] { ++done; }).OnDone([&] { done += 10; });
  Frames(2);
  EXPECT_EQ(ball->Position(), Vec3(0.4, 0.8));
  ball->SetActive(false);
  Frames(2);
  EXPECT_EQ(done, 0);
  Frames(1);
  EXPECT_EQ(done, 11);
  EXPECT_EQ(ball->Position(), Vec3(1, 2));
}

TEST_F(Tweening, KillingNeitherCompletesNorCallsBack) {
  int done = 0;
  Tween move = MoveTo(ball, {1, 0}, 0.5).OnDone([&] { ++done; });
  Frames(1);
  double reached = ball->Position().x;
  KillTweens(ball);
  Frames(6);
  EXPECT_TRUE(move.IsOver());
  EXPECT_EQ(ball->Position().x, reached);
  EXPECT_EQ(done, 0);
}

TEST_F(Tweening, TheLaterOfTwoWinsAndBothComplete) {
  int done = 0;
  MoveTo(ball, {1, 0}, 0.4).OnDone([&] { ++done; });
  Frames(1);
  MoveTo(ball, {-1, 0}, 0.2).OnDone([&] { ++done; });
  Frames(4);
  EXPECT_EQ(ball->Position(), Vec3(-1, 0));
  EXPECT_EQ(done, 2);
}

TEST_F(Tweening, AWholeMoveTakesOverFromOneAlongAnAxis) {
  MoveXTo(ball, 9, 1);
  MoveTo(ball, {1, 2}, 0.2);
  Frames(11);
  EXPECT_EQ(ball->Position(), Vec3(1, 2));
}

TEST_F(Tweening, WhatHasLostItsTargetOrOwnerCallsNobody) {
  std::string called;
  Object* owner = Object::Create("owner");
  MoveTo(nullptr, {1, 1}, 0.1).OnDone([&] { called += "no target "; });
  FadeTo(nullptr, 0, 0.1).SetDelay(0.1).OnDone([&] { called += "no colour "; });
  MoveTo(ball, {1, 1}, 0.1).OnDone(owner, [&] { called += "no owner "; }).OnDone(ball, [&] { called += "done "; });
  Sequence().Wait(0.2).Call(owner, [&] { called += "no owner "; }).Call([&] { called += "ownerless"; });
  DestroyNow(owner);
  Frames(3);
  EXPECT_EQ(called, "done ownerless");
}

TEST_F(Tweening, ASequenceGoesOnWhenATargetHasGone) {
  std::string order;
  Object* other = Object::Create("other");
  Sequence sequence;
  sequence.Append(MoveTo(ball, {1, 0}, 0.2).OnDone([&] { order += "a"; }))
      .Join(ScaleTo(ball, 2, 0.1).OnDone([&] { order += "b"; }))
      .Append(MoveTo(other, {1, 0}, 0.2).OnDone([&] { order += "NEVER"; }))
      .Wait(0.1)
      .Call([&] { order += "c"; })
      .Append(MoveTo(ball, {0, 0}, 0.1))
      .OnDone([&] { order += "d"; });
  DestroyNow(other);
  Frames(5);
  EXPECT_EQ(order, "bac");
  EXPECT_EQ(ball->Position(), Vec3(1, 0));
  Frames(1);
  EXPECT_EQ(order, "bacd");
  EXPECT_TRUE(sequence.IsOver());
}

TEST_F(Tweening, SequencesLieInSequences) {
  int calls = 0;
  Sequence again;
  again.Append(MoveTo(ball, {1, 0}, 0.1)).Call([&] { ++calls; });
  Sequence().Append(again).SetLoops(2);
  Frames(2);
  EXPECT_EQ(calls, 2);
  Sequence inner;
  inner.Append(MoveTo(ball, {5, 0}, 0.1));
  Sequence().Append(inner);
  KillTweens(ball);
  Frames(2);
  EXPECT_EQ(ball->Position(), Vec3(1, 0));
}

TEST_F(Tweening, LoopsRunBackAndForth) {
  MoveTo(ball, {1, 0}, 0.2).SetEase(Ease::Linear).SetLoops(2, true);
  Frames(1);
  EXPECT_EQ(ball->Position(), Vec3(0.5, 0));
  Frames(2);
  EXPECT_EQ(ball->Position(), Vec3(0.5, 0));
  Frames(1);
  EXPECT_EQ(ball->Position(), Vec3(0, 0));
  int calls = 0;
  Sequence().Append(ScaleTo(ball, 2, 0.1)).Call([&] { ++calls; }).SetLoops(3);
  Frames(3);
  EXPECT_EQ(calls, 3);
}

TEST_F(Tweening, PathsPassThroughTheirPointsAtAnEvenSpeed) {
  MoveAlong(ball, {{1, 0}, {2, 0}, {4, 0}}, 0.4);
  Frames(2);
  EXPECT_NEAR(ball->Position().x, 2, 1e-6);
  Frames(2);
  EXPECT_EQ(ball->Position(), Vec3(4, 0));
}

TEST_F(Tweening, CurvesHoldTheirEnds) {
  Curve curve({{0, 0, 0, 0}, {1, 1, 0, 0}});
  EXPECT_EQ(curve.At(-1), 0);
  EXPECT_EQ(curve.At(0.5), 0.5);
  EXPECT_EQ(curve.At(9), 1);
  for (auto& [value, name] : NamesOf<Ease>().byValue) {
    EXPECT_NEAR(Eased(static_cast<Ease>(value), 0), 0, 1e-3) << name;
    EXPECT_NEAR(Eased(static_cast<Ease>(value), 1), 1, 1e-3) << name;
  }
}

TEST_F(Tweening, ALoopingSequenceEndsWithWhatItMoves) {
  for (bool destroyed : {false, true}) {
    SCOPED_TRACE(destroyed);
    int rounds = 0;
    Tween pulse =
        Sequence().Append(ScaleTo(ball, 2, 0.2)).Append(ScaleTo(ball, 1, 0.2)).Call([&] { ++rounds; }).SetLoops(-1);
    Frames(9);
    destroyed ? DestroyNow(ball) : KillTweens(ball);
    if (!destroyed) ball->SetLocalScale(5);
    Frames(9);
    EXPECT_EQ(rounds, 2);
    EXPECT_TRUE(pulse.IsOver());
    if (!destroyed) EXPECT_EQ(ball->LocalScale().x, 5);
    pulse.Kill();
  }
}

TEST_F(Tweening, AnEndlessSequenceWithoutTargetEndsWithTheScene) {
  Tween ticks = Sequence().Wait(0.1).Call([] {}).SetLoops(-1);
  Frames(3);
  EXPECT_FALSE(ticks.IsOver());
  Scenes::Load("Null");
  Frames(2);
  EXPECT_TRUE(ticks.IsOver());
}

TEST_F(Tweening, ALaterTweenKeepsThePropertyThatItTookFromALoop) {
  Sequence().Append(ScaleTo(ball, 2, 0.2)).Append(ScaleTo(ball, 1, 0.2)).SetLoops(-1);
  Frames(5);
  ScaleTo(ball, 0, 0.1);
  Frames(8);
  EXPECT_EQ(ball->LocalScale().x, 0);
}

TEST_F(Tweening, SequencesGoBackAndForthOrBeginAnew) {
  struct Case {
    bool backAndForth;
    std::vector<Vec2> places;
  };
  for (const Case& one : {Case{true, {{1, 0}, {2, 0}, {2, 1}, {2, 2}, {2, 1}, {2, 0}, {1, 0}, {0, 0}, {1, 0}}},
                          Case{false, {{1, 0}, {2, 0}, {2, 1}, {0, 0}, {1, 0}, {2, 0}, {2, 1}, {0, 0}, {1, 0}}}}) {
    ball->SetPosition({});
    Tween walk = Sequence()
                     .Append(MoveXTo(ball, 2, 0.2).SetEase(Ease::Linear))
                     .Append(MoveYTo(ball, 2, 0.2).SetEase(Ease::Linear))
                     .SetLoops(3, one.backAndForth);
    for (Vec2 place : one.places) {
      Frames(1);
      EXPECT_EQ(Vec2(ball->Position()), place) << one.backAndForth;
    }
    Frames(3);
    EXPECT_TRUE(walk.IsOver());
    EXPECT_EQ(Vec2(ball->Position()), Vec2(2, 2));
  }
}

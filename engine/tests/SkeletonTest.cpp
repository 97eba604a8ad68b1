/*
 * Plays short animations on a two-bone figure and compares where its hand ends up, and which names
 * its listeners heard, with values worked out by hand. The fixture loads the figure from JSON
 * text, and its two listeners append to one string, so that string shows the order of events and
 * completions. Time moves in steps of a tenth of a second through the bench. The tests then cover
 * loops, speed, queues, tracks, followers and listeners that interfere.
 */
#include "engine/skeleton/Skeleton.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Object.h"
#include "engine/skeleton/BoneFollower.h"

namespace {

// Bone lengths here are a thousand times the world's: body at y 1000 and hand at x 1000 put the
// hand at (1, 1). Curves are time:value pairs, so wave turns the body from 0 to 90 degrees in one
// second and swings the hand to (0, 2).
constexpr const char* kFigure = R"({
  "bones": [{"name": "body", "y": 1000}, {"name": "hand", "parent": "body", "x": 1000}],
  "mix": 0,
  "aliases": {"hello": "wave"},
  "animations": {
    "wave": {"seconds": 1, "bones": {"body": {"angle": "0:0! 1:90!"}}, "events": [{"time": 0.5, "name": "half"}]},
    "turn": {"seconds": 1, "repeats": true, "bones": {"body": {"angle": "0:0! 1:360!"}}},
    "hop": {"seconds": 0.5, "bones": {"body": {"y": "0:0! 0.5:500!"}}}
  }})";

class Figure : public testing::Test {
 protected:
  void SetUp() override {
    Assets::Put("Probe.SkeletonData.json", kFigure);
    skeleton->data = Assets::Load<SkeletonData>("Probe");
    // Both listeners are added before those of the tests, so a name is already in told when a
    // test's own listener runs.
    skeleton->completed.Add([this](TrackEntry& entry) { told += entry.animation + " "; });
    skeleton->event.Add([this](const std::string& name) { told += name + " "; });
  }
  Vec2 Hand() {
    Affine place = skeleton->BoneToWorld("hand");
    return {place.tx, place.ty};
  }
  // Rounds before converting, since a product such as 0.7 * 10 need not be exactly 7 and a plain
  // cast could drop a step.
  void Pass(double seconds) { bench.Step(static_cast<int>(std::lround(seconds * 10)), 0.1); }

  TestBench bench;
  // Members are initialised in the order of declaration: the skeleton's initialiser uses object,
  // so object has to stay above it.
  Object* object = Object::Create("figure");
  Skeleton* skeleton = &object->Add<Skeleton>();
  std::string told;
};

}  // namespace

TEST_F(Figure, PlaysOnceAndHoldsItsLastPose) {
  EXPECT_TRUE(skeleton->HasAnimation("hello"));
  TrackRef entry = skeleton->Play("hello");
  EXPECT_EQ(Hand(), Vec2(1, 1));
  Pass(0.9);
  EXPECT_EQ(told, "half ");
  EXPECT_FALSE(entry.IsOver());
  // The time is now 1.3 of a one-second animation: the completion is told under the real name, not
  // the alias, and the pose stays that of second 1.
  Pass(0.4);
  EXPECT_EQ(told, "half hello ");
  EXPECT_EQ(Hand(), Vec2(0, 2));
  EXPECT_NEAR(entry->time, 1.3, 1e-9);  // goes on counting
  EXPECT_EQ(skeleton->CurrentAnimation(), "hello");
}

TEST_F(Figure, ALoopCompletesAtTheEndOfEachRound) {
  skeleton->Play("turn", true);
  Pass(2.2);
  EXPECT_EQ(told, "turn turn ");
  skeleton->speed = 0;
  Pass(3);
  EXPECT_EQ(told, "turn turn ");
  skeleton->speed = 2;
  // 0.4 seconds at speed 2 add 0.8 to the 2.2 from before, which reaches 3.0, the end of the third
  // round.
  Pass(0.4);
  EXPECT_EQ(told, "turn turn turn ");
}

TEST_F(Figure, AMissingAnimationCompletesLaterToo) {
  bool returned = false;
  skeleton->completed.Add([&](TrackEntry& entry) {
    // Play must return before the completion is told, or a caller couldn't store the entry before
    // its listener needs it.
    EXPECT_TRUE(returned);
    if (entry.animation == "nothing") skeleton->Play("hop");
  });
  skeleton->Play("nothing");
  returned = true;
  Pass(0.4);
  EXPECT_EQ(told, "");
  // The missing animation completes at half a second. The listener starts hop from inside that
  // call, and hop's own 0.5 seconds then end within the next Pass.
  Pass(0.1);
  EXPECT_EQ(told, "nothing ");
  Pass(0.5);
  EXPECT_EQ(told, "nothing hop ");
}

TEST_F(Figure, RunsBackwardsFromWhereItIsOrFromItsEnd) {
  skeleton->Play("wave");
  Pass(0.6);
  skeleton->speed = -1;
  // Goes from 0.6 back to 0.1. That crosses the event at 0.5 a second time without telling it
  // again.
  Pass(0.5);
  EXPECT_EQ(told, "half ");
  // Reaches 0, which counts as the end when running backwards.
  Pass(0.3);
  EXPECT_EQ(told, "half wave ");
  EXPECT_EQ(Hand(), Vec2(1, 1));
  skeleton->speed = 1;
  // A fresh entry with negative speed begins at its end: after 0.5 seconds it shows 1 - 0.5.
  skeleton->Play("wave")->speed = -1;
  Pass(0.5);
  EXPECT_NEAR(skeleton->Current()->AnimationTime(), 0.5, 1e-9);
}

TEST_F(Figure, OneFollowsAnother) {
  skeleton->Play("hop");
  TrackRef wave = skeleton->Queue("wave");
  // The delay counts from the start of wave: hop ends at 0.5, wave starts there, and turn takes
  // over at 0.8.
  skeleton->Queue("turn", true, 0.3);
  Pass(0.6);
  EXPECT_EQ(skeleton->Current(), wave);
  EXPECT_NEAR(wave->time, 0.1, 1e-9);
  Pass(0.2);
  EXPECT_EQ(skeleton->CurrentAnimation(), "turn");
  EXPECT_TRUE(wave.IsOver());
  EXPECT_EQ(told, "hop ");  // what was replaced doesn't complete
}

TEST_F(Figure, PartsAndDelaysAndTracks) {
  TrackRef entry = skeleton->Play("wave", true);
  entry->begin = entry->end = 0;  // holds the first picture
  entry->delay = 0.2;
  TrackRef hop = skeleton->Play("hop", false, 1);
  // Hop on track 1 lifts the body by 0.5 while track 0 holds the angle at 0, which gives (1, 1.5).
  Pass(0.5);
  EXPECT_EQ(Hand(), Vec2(1, 1.5));
  skeleton->ClearTrack(1);
  EXPECT_TRUE(hop.IsOver());
  EXPECT_EQ(Hand(), Vec2(1, 1));
  entry->end = 1;
  skeleton->speed = 0;
  entry->time = 0.5;  // is seen though it stands still
  // Half of wave is 45 degrees, and the cosine of that is the root of one half.
  EXPECT_NEAR(Hand().x, std::sqrt(0.5), 1e-9);
  skeleton->speed = 1;
  skeleton->Play("wave")->time = 1;
  skeleton->Play("hop", false, 1);
  Pass(0.5);
  // Clearing the tracks leaves the last pose standing: angle 90 and a lift of 0.5 give (0, 2.5).
  // It takes ToSetupPose to go back.
  skeleton->ClearTracks();
  EXPECT_EQ(Hand(), Vec2(0, 2.5));
  skeleton->ToSetupPose();
  EXPECT_EQ(Hand(), Vec2(1, 1));
}

TEST_F(Figure, MovesByHandAndLeadsItsFollowers) {
  Object* star = Object::Create("star", object);
  star->Add<BoneFollower>().bone = "hand";
  skeleton->movesItself = false;
  object->SetPosition({5, 0});
  skeleton->Play("wave");
  Pass(1);
  EXPECT_EQ(star->Position(), Vec3(6, 1));
  // By hand the figure moves at once, but the star needs the frame that follows to catch up.
  skeleton->Advance(1);
  Pass(0.1);
  EXPECT_EQ(star->Position(), Vec3(5, 2));
  EXPECT_NEAR(star->Angle(), 90, 1e-9);
}

TEST_F(Figure, MaySurviveWhatItsListenersDo) {
  skeleton->completed.Add([&](TrackEntry&) { DestroyNow(object); });
  // Both tracks reach their end at second 1. Track 0 tells first and the listener destroys the
  // figure, so "turn" must not follow, and the bench steps on without it.
  skeleton->Play("turn", true, 3);
  skeleton->Play("wave", true);
  Pass(1.5);
  EXPECT_EQ(told, "half wave ");
}

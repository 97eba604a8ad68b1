/*
 * Tests key frames on their own, then clips run by an Animator and by a ClipPlayer on a small
 * panel with one child. The fixture stores clips as JSON and moves time by hand, so each expected
 * pose follows from the clip and the child's resting place.
 */
#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Object.h"
#include "engine/time/Animator.h"
#include "engine/time/ClipPlayer.h"
#include "engine/ui/AlphaGroup.h"

namespace {

// Collects the calls that reach it, each followed by a space, so one comparison shows both their
// order and their number.
struct ClipProbe : Component {
  std::string heard;
  METHODS(ClipProbe, Hear)
  void Hear(std::string what) { heard += what + " "; }
};

class Clips : public testing::Test {
 protected:
  void SetUp() override {
    // The clips' numbers apply on top of this rest: a "y" of -100 puts the child at 20 - 100 =
    // -80, and a "scale" of 1 leaves it at 0.5.
    child->SetLocalPosition({10, 20});
    child->SetLocalScale(0.5);
    Assets::Put("Open.Clip.json", R"({"seconds": 1,
      "objects": {".": {"alpha": "0:0! 1:1!"}, "Window": {"y": "0:-100! 1:0!", "scale": "0:0! 1:1!"}},
      "calls": [{"time": 0, "call": "Hear", "text": "begin"}, {"time": 1, "call": "Hear", "text": "end"}]})");
    Assets::Put("Close.Clip.json", R"({"seconds": 0.5, "objects": {"Window": {"scale": "0:1! 0.5:0!"}}})");
    Assets::Put("Swing.Clip.json",
                R"({"seconds": 1, "repeats": true, "objects": {"Window": {"angle": "0:-10 0.5:10"}}})");
  }
  // Time goes in steps of 0.1 seconds. Rounding keeps a product just below a whole number from
  // losing a step.
  void Pass(double seconds) { bench.Step(static_cast<int>(std::lround(seconds * 10)), 0.1); }

  TestBench bench;
  Object* panel = Object::Create("Panel");
  Object* child = Object::Create("Window", panel);
  ClipProbe* probe = &panel->Add<ClipProbe>();
};

}  // namespace

TEST(KeyFrames, AreJoinedSmoothlyButForCorners) {
  KeyFrames frames;
  // Two keys at one time are refused, as is a value that is no number.
  EXPECT_FALSE(frames.ReadFieldText("0:1 0:2"));
  EXPECT_FALSE(frames.ReadFieldText("0:x"));
  ASSERT_TRUE(frames.ReadFieldText("0:0 1:10 2:10 3:4"));
  EXPECT_EQ(frames.FieldText(), "0:0 1:10 2:10 3:4");
  for (double t = 0; t < 3; t += 0.05) {
    EXPECT_GE(frames.At(t), 0);
    EXPECT_LE(frames.At(t), 10 + 1e-9);  // no swinging beyond the keys
  }
  ASSERT_TRUE(frames.ReadFieldText("0:0! 1:10 2:0!"));
  // The curve is 10 * (1 - (t - 1)^2), which at 0.5 gives 10 * 0.75.
  EXPECT_NEAR(frames.At(0.5), 7.5, 1e-9);  // as a ball is thrown
  ASSERT_TRUE(frames.ReadFieldText("0.5:-1 1.5:1"));
  frames.GoRound(2);
  // The way back from 1 at 1.5 to -1 at 2.5, which is 0.5 of the next round, crosses 0 halfway, at
  // 2.
  EXPECT_NEAR(frames.At(0), 0, 1e-9);
  EXPECT_NEAR(frames.At(2), 0, 1e-9);
  ASSERT_TRUE(frames.ReadFieldText("0:0 2:360"));
  frames.GoRound(2);
  EXPECT_NEAR(frames.At(0.5), 90, 1e-9);  // an even turn
}

TEST_F(Clips, AnAnimatorOpensAndClosesAPanelFromWhereItRests) {
  panel->SetActive(false);
  Animator& animator = panel->Add<Animator>();
  animator.start = AnimatorStep{Assets::Load<Clip>("Open"), {}};
  BoundCall finished;
  finished.call = "Hear";
  finished.text = "closed";
  animator.triggers["isClose"] = {Assets::Load<Clip>("Close"), {finished}};
  // The second round starts after the closing clip left the scale at 0, and shows that this didn't
  // become the new rest.
  for (int round = 0; round < 2; ++round) {
    probe->heard.clear();
    panel->SetActive(true);
    EXPECT_EQ(child->LocalPosition(), Vec3(10, -80));  // nothing is seen at rest before it moves
    EXPECT_EQ(panel->Get<AlphaGroup>()->alpha, 0);
    Pass(1);
    EXPECT_EQ(probe->heard, "begin end ");
    EXPECT_EQ(child->LocalPosition(), Vec3(10, 20));
    EXPECT_EQ(child->LocalScale(), Vec3(0.5, 0.5, 0.5));
    animator.SetTrigger("isClose");
    Pass(0.2);
    // Switched off, the clip must stand still: 0.2 seconds have run, and the next whole second
    // adds none. The 0.4 that follow make 0.6, past its end at 0.5. Had it begun anew, 0.4 would
    // not be enough.
    animator.SetEnabled(false);
    Pass(1);
    EXPECT_EQ(probe->heard, "begin end ");
    animator.SetEnabled(true);
    Pass(0.4);
    EXPECT_EQ(probe->heard, "begin end closed ");
    EXPECT_EQ(child->LocalScale().x, 0);
    panel->SetActive(false);
  }
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST_F(Clips, APlayerRunsItsClipsByName) {
  ClipPlayer& player = panel->Add<ClipPlayer>();
  player.clips = {{"open", Assets::Load<Clip>("Open")}, {"swing", Assets::Load<Clip>("Swing")}};
  EXPECT_FALSE(player.Play("close"));
  EXPECT_TRUE(player.Play("swing"));
  Pass(2.5);
  EXPECT_TRUE(player.IsPlaying("swing"));
  // After 2.5 seconds the third swing is half done, at the key 0.5:10.
  EXPECT_NEAR(child->LocalAngles().z, 10, 1e-6);
  player.Of("open")->speed = -2;
  EXPECT_TRUE(player.Play());
  Pass(0.3);
  // Backwards at double speed from the end: 1 - 2 * 0.3 = 0.4. Another 0.2 seconds bring it to 0,
  // where it stops.
  EXPECT_NEAR(player.Of()->Part(), 0.4, 1e-9);
  Pass(0.2);
  EXPECT_FALSE(player.IsPlaying());
  player.Of()->SetPart(0.5);
  player.Sample();
  // Half of the way from -100 to 0 is -50, and 20 - 50 = -30. Sample sets the pose without time
  // passing.
  EXPECT_EQ(child->LocalPosition(), Vec3(10, -30));
}

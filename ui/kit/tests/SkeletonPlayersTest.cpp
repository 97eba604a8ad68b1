#include "ui/kit/SkeletonPlayers.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/skeleton/Skeleton.h"
#include "foundation/player/GameInfoManager.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

namespace {

class HearsOfStarts : public StartSkeletonAnimComponent {
 public:
  int starts = 0;
  void OnStartSkeletonAnim(bool start) override { starts += start; }
};

// Without pictures: every animation is an empty one of half a second.
class SkeletonPlayers : public testing::Test {
 protected:
  void SetUp() override {
    Assets::Put("Probe.SkeletonData.json", R"({"bones": [{"name": "body"}]})");
    figure.data = Assets::Load<SkeletonData>("Probe");
  }
  void Pass(double seconds) { bench.Step(static_cast<int>(std::lround(seconds * 20)), 0.05); }

  TestBench bench;
  Object* object = Object::Create("figure");
  Skeleton& figure = object->Add<Skeleton>();
};

TEST_F(SkeletonPlayers, ASeriesGoesOnWhereItStood) {
  auto& series = object->Add<SkeletonAnimationSerial>();
  series.needActiveSerial = {"rise", "look", "sleep"};
  for (int i = 0; i < 3; ++i) {
    series.SetEnabled(false);
    series.SetEnabled(true);
  }
  EXPECT_EQ(figure.CurrentAnimation(), "rise");
  Pass(0.6);
  EXPECT_EQ(figure.CurrentAnimation(), "look");  // one step, though it was switched on thrice
  Pass(1);
  EXPECT_EQ(figure.CurrentAnimation(), "sleep");
  Pass(1);
  figure.ClearTracks();
  series.SetEnabled(false);
  series.SetEnabled(true);
  EXPECT_EQ(figure.CurrentAnimation(), "");  // it has run to its end
}

TEST_F(SkeletonPlayers, ASeriesBeginsAfreshAndRepeatsItsLast) {
  auto& series = object->Add<SpineAnimationSerial>();
  series.animSerial = {"open", "idle"};
  series.lastLoop = true;
  for (int round = 0; round < 2; ++round) {
    series.SetEnabled(false);
    series.SetEnabled(true);
    EXPECT_EQ(figure.CurrentAnimation(), "open");
    Pass(2);
    EXPECT_EQ(figure.CurrentAnimation(), "idle");
    EXPECT_TRUE(figure.Current()->loops);
  }
}

TEST_F(SkeletonPlayers, ANotedAnimationPlaysOnce) {
  GameInfoManager::Instance().AddGameTempData("pose", std::string("cheer"));
  for (const char* expected : {"cheer", "rest"}) {
    Object* next = Object::Create("next");
    next->Add<Skeleton>().data = figure.data;
    auto& choice = next->Add<SkeletonGraphicPrefSet>();
    choice.tempInfoName = "pose";
    choice.defaultAnimName = "rest";
    bench.Step();
    EXPECT_EQ(next->Get<Skeleton>()->CurrentAnimation(), expected);
  }
}

TEST_F(SkeletonPlayers, AFigureMovesOnlyWhileItIsSeenAndWanted) {
  Object* eye = Object::Create("Main Camera");
  eye->Add<Camera>();
  auto& hook = object->Add<HearsOfStarts>();
  auto& updates = object->Add<ManualUpdateSkeletonAnimation>();
  TrackRef entry = figure.Play("fly", true);
  Pass(0.2);
  double resting = entry->time;
  updates.ActiveSkeletonAnimation(true);
  Pass(0.2);
  EXPECT_GT(entry->time, resting + 0.1);
  EXPECT_EQ(hook.starts, 1);
  eye->SetPosition({100, 0});
  Pass(0.1);
  double unseen = entry->time;
  Pass(0.5);
  EXPECT_EQ(entry->time, unseen);
  eye->SetPosition({});
  updates.ActiveSkeletonAnimation(false);
  updates.ActiveSkeletonAnimation(true);
  Pass(0.2);
  EXPECT_EQ(hook.starts, 2);
  EXPECT_LT(entry->time, unseen + 0.3);
}

}  // namespace

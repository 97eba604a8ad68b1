// The small behaviours on a scene of their own, and the second sequencer of popups.
#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "ui/shell/older/PopupManager.h"
#include "ui/shell/small/SmallBehaviours.h"

namespace {

constexpr const char* kScene = R"({"children": [
  {"name": "Camera", "tag": "MainCamera", "position": [0, 0, -10], "Camera": {"size": 5}},
  {"name": "Leader", "position": [1, 2], "SpriteRenderer": {"sprite": "UI/Disc"},
   "VisibleEventControl": {"visibleEvent": [{"target": "Lamp", "call": "SetActive", "flag": true}],
                           "invisibleEvent": [{"target": "Lamp", "call": "SetActive", "flag": false}]}},
  {"name": "Lamp", "active": false},
  {"name": "Level", "position": [-1, 0], "SynFollow": {"target": "Leader", "followY": true}},
  {"name": "Shadow", "PositionFollower": {"followTarget": "Leader"}},
  {"name": "Spark", "AutoDestroy": {"sec": 0.5}},
  {"name": "Canvas", "Canvas": {}, "children": [
    {"template": "UI/SpeechBox", "name": "Tip", "ClickToClose": {"waitCountDown": 0.5, "canClickSelf": true}, "children": [
      {"template": "UI/RoundButton", "name": "Switch", "SettingUI": {}, "Button": {"clicked": [{"call": "OnClick"}]},
       "children": [{"name": "On", "active": false}, {"name": "Off"}]}]}]}]})";

class SmallScene : public testing::Test {
 protected:
  SmallScene() {
    Assets::Put("Scenes/small.json", kScene);
    Scenes::Load("small");
    bench.Step(2);
  }
  static Object* Named(const char* name) { return World::Get().Find(name); }
  TestBench bench;
};

TEST_F(SmallScene, ATipClosesAtALateTouchBesideItsOwnButtons) {
  Named("Switch")->Get<SettingUI>()->triggerSwitch = [] { return true; };
  bench.Tap(Vec2{50, 50});
  bench.Step(30);
  bench.Tap("Switch");
  EXPECT_TRUE(Named("On")->ActiveInHierarchy() && !Named("Off")->Active());
  bench.Tap(Vec2{50, 50});
  EXPECT_FALSE(Named("Tip")->Active());
}

TEST_F(SmallScene, FollowersFollowAndSightIsTold) {
  EXPECT_TRUE(Named("Lamp")->Active());
  Named("Leader")->SetPosition({50, 3, 0});
  bench.Step(2);
  EXPECT_FALSE(Named("Lamp")->Active());
  EXPECT_EQ(Str(Named("Level")->Position().x, " ", Named("Level")->Position().y, " ", Named("Shadow")->Position().x), "-1 3 50");
}

TEST_F(SmallScene, WhatHidesStillGoesInTime) {
  Named("Spark")->Get<AutoDestroy>()->Hide();
  bench.Step(20);
  EXPECT_NE(Named("Spark"), nullptr);
  bench.Step(12);
  EXPECT_EQ(Named("Spark"), nullptr);
}

class PopupRun : public testing::Test {
 protected:
  // One that stays waits for its PopupComplete.
  void Offer(const std::string& name, bool stays = false) {
    popups.OfferPopup(name, [this, name, stays](const PopupManager::Params&) {
      story += name + " ";
      if (!stays) popups.PopupComplete(name);
    });
  }
  void Queue(const std::string& name, int importance, bool stays = false) {
    Offer(name, stays);
    popups.RegistTaskAction(name, importance);
  }
  std::string Told() {
    bench.Step(20);
    return std::exchange(story, {});
  }

  TestBench bench;
  PopupManager& popups = *PopupManager::Instance();
  std::string story;
};

TEST_F(PopupRun, GoesByImportancePastWhatIsOffOrBroken) {
  Queue("5a", 5);
  Queue("3", 3);
  Queue("off", 4);
  Queue("5b", 5);
  popups.RegistTaskAction("unknown", 4);
  popups.OfferAndRegisterPopup("throws", [](auto&) { throw std::runtime_error("oh"); }, 4);
  popups.SetActionActive("off", false);
  popups.StartDefaultPopup();
  EXPECT_EQ(Told(), "5a 5b 3 ");
  EXPECT_TRUE(TestBench::TakeError("Can Not Find Task Action unknown"));
  EXPECT_TRUE(TestBench::TakeError("PopName:throws"));
  EXPECT_FALSE(popups.IsRunning());
}

TEST_F(PopupRun, ATemporaryPopupSuspendsTheCurrentOne) {
  Queue("P", 1, true);
  Queue("next", 0);
  for (const char* name : {"temporary", "side", "own"}) Offer(name);
  popups.StartDefaultPopup();
  popups.StartTempPopupQueue("temporary", [this] { story += "callback "; });
  EXPECT_EQ(Told(), "P temporary callback ");
  popups.InsertPopup("side");
  popups.InsertIndividualPopup("own");
  popups.PopupComplete("P");
  EXPECT_EQ(Told(), "side own next ");
}

TEST_F(PopupRun, TheFourthRefusalEndsAPopupThatHoldsTheRun) {
  Queue("stuck", 1, true);
  Queue("next", 0);
  popups.StartDefaultPopup();
  for (int refusal = 0; refusal < 3; ++refusal) popups.StartPopupByActive("next");
  EXPECT_EQ(Told(), "stuck ");
  popups.StartPopupByActive("next");
  EXPECT_EQ(Told(), "next ");
}

}  // namespace

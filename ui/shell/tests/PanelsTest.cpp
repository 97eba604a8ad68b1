// Opening a panel through the queue, and the ways in which it closes.
#include "ui/shell/panels/Panels.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Template.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/objects/World.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Input.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/runtime/ApplicationManager.h"
#include "map/Chapter.h"
#include "map/LevelsMap.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/panels/ExtendMenuPanel.h"
#include "ui/shell/panels/MenuPanel.h"

class ClumsyPart : public Component {
 public:
  bool inWake = false;
  FIELDS(ClumsyPart, inWake)
  void Wake() override {
    if (inWake) throw std::runtime_error("dropped it");
  }
  void OnStart() override { throw std::runtime_error("dropped it"); }
};

namespace {

class PanelsOnMap : public testing::Test {
 protected:
  PanelsOnMap() {
    TypeRegistry::Get().Add<ClumsyPart>();
    bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 10);
    bench.Step(5);
    Write("A");
    Write("B");
  }
  static void Write(const std::string& name, const std::string& root = R"("MenuPanel": {})") {
    Assets::Put(Str("uicommon:", name, ".json"),
                Str(R"({"anchor": "fill", "rect": [0, 0, 0, 0], "layer": 5, )", root, R"(,
        "children": [{"template": "UI/Shade", "name": "Shade"}, {"template": "UI/Panel", "name": "Panel"}]})"));
  }
  PanelRequest Request(const std::string& name, std::optional<int> priority = {}) {
    return {.bundle = "uicommon",
            .name = name,
            .priority = priority,
            .opened = [this, name](Object&) { story += Str("+", name, " "); },
            .failed = [this, name] { story += Str("!", name, " "); },
            .closed = [this, name] { story += Str("-", name, " "); }};
  }
  static Object* Panel(const std::string& name) { return Panels::Find("uicommon", name); }
  void PressBack() {
    bench.Step(40);
    Input::PressBack();
    bench.Step(40);
  }
  static bool IsFree() {
    return !ProcessManager::Instance().IsHaveProcess() && !MenuManager::Instance()->uiCollider->Active();
  }

  TestBench bench{"map"};
  std::string story;
};

TEST_F(PanelsOnMap, WhoLeavesForAnotherPlaceClosesThemAllTheLastFirst) {
  Write("B", R"("Image": {})");  // without a MenuPanel
  Panels::Open(Request("A"));
  bench.Step(40);
  Panels::Show(Request("B"));
  bench.Step(40);
  Panels::CloseAll();
  EXPECT_EQ(story, "+A +B -B -A ");
  EXPECT_FALSE(ProcessManager::Instance().IsHaveProcess() || Panel("A")->Active() || Panel("B")->Active());
}

TEST_F(PanelsOnMap, OfTwoThatCloseAtOnceEachEndsOnceWhateverTheFirstLeadsTo) {
  PanelRequest leaving = Request("A");
  leaving.closed = [this] {
    story += "-A ";
    Panels::CloseAll();
  };
  Panels::Show(leaving);
  Panels::Show(Request("B"));
  bench.Step(40);
  Panel("A")->SetActive(false);
  Panel("B")->SetActive(false);
  bench.Step(5);
  EXPECT_EQ(story, "+A +B -A -B ");
}

TEST_F(PanelsOnMap, OpenOneAtATimeAndAreKept) {
  EXPECT_TRUE(Panels::Open(Request("A", 5)));
  EXPECT_FALSE(Panels::Open(Request("A", 5)));
  Panels::Open(Request("B", 9));
  bench.Step(40);
  EXPECT_EQ(story, "+A ");
  Ref<Object> first = Panel("A");
  ASSERT_TRUE(bench.Tap("A/Panel/Close"));
  PressBack();
  EXPECT_EQ(story, "+A -A +B -B ");
  EXPECT_TRUE(IsFree());

  Panels::Open(Request("A"));
  EXPECT_EQ(Panel("A"), first.Get());
  PressBack();
  EXPECT_TRUE(IsFree());
}

TEST_F(PanelsOnMap, WhatAPopupLeadsToComesBeforeALockedStepThatWaits) {
  PanelRequest invitation = Request("A", 2);
  invitation.closed = [this] { Panels::Open(Request("B")); };
  Panels::Open(invitation);
  auto walk = [this] { return story += "walk ", false; };
  ProcessManager::Instance().Register("Walk", walk, 1, false, true);
  PressBack();
  PressBack();
  EXPECT_EQ(story, "+A +B -B walk ");
}

TEST_F(PanelsOnMap, ANoteGoesBeforeThePanelThatATapOpensAndStaysOverOthers) {
  AnnotationController& notes = *AnnotationController::Instance();
  notes.CreateAnnotation("ComingSoon");
  Panels::Open(Request("A"));
  bench.Step(20);
  EXPECT_EQ(notes.object->ChildCount(), 1);
  ASSERT_TRUE(bench.Tap("A/Panel/Close"));
  EXPECT_EQ(notes.object->ChildCount(), 1);
  Panels::Open(Request("B"));
  bench.Step();
  EXPECT_TRUE(Panel("B")->Active());
  EXPECT_EQ(notes.object->ChildCount(), 0);

  ASSERT_TRUE(bench.Tap("B/Panel/Close"));
  bench.Step(60);
  notes.CreateAnnotation("ComingSoon");
  ASSERT_TRUE(bench.Tap("Slots/Settings"));
  bench.Step();
  EXPECT_EQ(notes.object->ChildCount(), 0) << "before a page, too";
}

TEST_F(PanelsOnMap, ItStaysDarkFromOneToTheNextAndThenGetsLight) {
  for (const char* name : {"A", "B"}) {
    Write(
        name,
        R"("MenuPanel": {}, "Animator": {"inRealTime": true, "triggers": {"isClose": {"clip": "Clips/PopupClose"}}})");
    Panels::Open(Request(name));
  }
  auto isDark = [] { return World::Get().Find("LeavingShade(Clone)") != nullptr; };
  bench.Step(40);
  Panel("A")->Get<MenuPanel>()->Close();
  EXPECT_TRUE(bench.StepUntil([&] { return story.ends_with("+B "); }, 1));
  EXPECT_TRUE(isDark());
  EXPECT_TRUE(bench.StepUntil([&] { return !isDark(); }, 1));
}

TEST_F(PanelsOnMap, TheBackKeyClosesTheUpperThenTheLower) {
  Panels::Open(Request("A"));
  bench.Step(5);
  Panels::Open(Request("B"));
  PressBack();
  EXPECT_EQ(story, "+A +B -B ");
  PressBack();
  EXPECT_EQ(story, "+A +B -B -A ");
  EXPECT_TRUE(IsFree());
}

TEST_F(PanelsOnMap, AlsoWhenTheLowerHasSteppedAsideAndComesBackBelowIt) {
  PanelRequest page = Request("A");
  page.mayHide = true;
  Panels::Open(page);
  bench.Step(40);
  Panel("A")->Find("Panel")->SetLocalPosition({0, 300});  // its X elsewhere than the other's
  Panel("A")->SetActive(false);
  Panels::Show(Request("B"));
  bench.Step(40);
  Panel("A")->SetActive(true);
  PressBack();
  EXPECT_EQ(story, "+A +B -B ");
  PressBack();
  EXPECT_EQ(story, "+A +B -B -A ");
}

TEST_F(PanelsOnMap, APageHidesTheLandOnlyWhileNothingShowsThrough) {
  Write("Page", R"("template": "UI/Page", "MenuPanel": {}, "CoversScreen": {"map": true})");
  auto isLandShown = [] { return LevelsMap::Instance()->nowchapter->object->Active(); };
  Panels::Open(Request("Page", 0));
  ASSERT_TRUE(bench.StepUntil([] { return Panel("Page"); }, 5));
  bench.Step(3);
  EXPECT_TRUE(isLandShown());
  bench.Step(40);
  EXPECT_FALSE(isLandShown());
  Input::PressBack();
  bench.Step(3);
  EXPECT_TRUE(Panel("Page")->Active());
  EXPECT_TRUE(isLandShown());
  bench.Step(40);
  EXPECT_TRUE(IsFree() && isLandShown());
}

TEST_F(PanelsOnMap, NoMishapHoldsTheQueue) {
  Write("ThrowsInWake", R"("ClumsyPart": {"inWake": true})");
  Write("ThrowsInStart", R"("ClumsyPart": {})");
  PanelRequest badCaller = Request("B", 0), noBundle = Request("C", 0);
  badCaller.opened = [](Object&) { throw std::runtime_error("dropped it"); };
  noBundle.bundle = "nowhere";
  for (const PanelRequest& request :
       {Request("Missing", 0), noBundle, Request("ThrowsInWake", 0), Request("ThrowsInStart", 0), badCaller}) {
    SCOPED_TRACE(request.name);
    story.clear();
    Panels::Open(request);
    Panels::Open(Request("A", 0));
    bench.Step(10);
    EXPECT_TRUE(story.ends_with(Str("!", request.name, " -", request.name, " +A "))) << story;
    EXPECT_EQ(Panel(request.name), nullptr);
    EXPECT_NE(bench.TakeErrors(), "");
    PressBack();
    EXPECT_TRUE(IsFree());
  }
}

TEST_F(PanelsOnMap, EveryWayOutEndsTheProcess) {
  const std::function<void(Object&)> ways[] = {
      [](Object& panel) { panel.SetActive(false); },
      [](Object& panel) { Destroy(&panel); },
      [](Object& panel) { panel.Get<MenuPanel>()->CloseObj(); },
      [](Object& panel) { panel.Get<MenuPanel>()->CloseObjWaitAnim(); },
      [](Object& panel) { panel.Get<MenuPanel>()->CloseMenu(); },
      [](Object& panel) {
        ProcessManager::Instance().UnRegister("A");
        panel.SetActive(false);
      },
  };
  for (const auto& leave : ways) {
    story.clear();
    Panels::Open(Request("A", 0));
    Panels::Open(Request("B", 0));
    bench.Step(5);
    leave(*Panel("A"));
    PressBack();
    EXPECT_EQ(story, "+A -A +B -B ");
  }
}

TEST_F(PanelsOnMap, OneThatStepsAsideKeepsItsTurn) {
  PanelRequest shy = Request("A"), unwanted = Request("B", 0);
  shy.mayHide = true;
  unwanted.wanted = [] { return false; };
  Panels::Open(shy);
  Panels::Open(unwanted);
  bench.Step(5);
  Panel("A")->SetActive(false);
  bench.Step(5);
  Panel("A")->SetActive(true);
  EXPECT_EQ(story, "+A ");
  PressBack();
  EXPECT_EQ(story, "+A -A -B ");
  EXPECT_TRUE(IsFree());
}

TEST_F(PanelsOnMap, WhatMayWaitComesOnceAsHeSitsDownAndThenAfterQuietLevels) {
  auto ask = [this](bool hasPrize = true) {
    Panels::Open(Request("A"));  // for a tap, which counts for nothing
    for (auto [name, priority] :
         {std::pair("Least", 1), {"Most", 9}, {"Less", 3}, {"Second", 5}, {"Given", 7}, {"Prize", 8}, {"Late", 2}}) {
      if (!hasPrize && priority >= 7 && priority < 9) continue;
      Write(name);
      PanelRequest request = Request(name, priority);
      request.mayWait = request.name != "Given";
      request.isUrgent = request.name == "Prize" || request.name == "Late";
      request.postponed = [this, name] { story += Str("~", name, " "); };
      Panels::Open(request);
    }
    bench.Step(5);
    for (int panel = 0; panel < 5; ++panel) PressBack();
    EXPECT_TRUE(IsFree());
    return std::exchange(story, "");
  };
  constexpr const char* kVisit = "+A -A +Most -Most +Prize -Prize +Given -Given ~Second ~Less ~Late ~Least ";
  EXPECT_EQ(ask(), kVisit);
  EXPECT_EQ(ask(), "+A -A ~Most ~Prize +Given -Given ~Second ~Less ~Late ~Least ") << "others have come";
  auto comeBackAfter = [this](int levels) {
    GameInfoManager::Instance().EnterGameTime += levels;
    ApplicationManager::LoadScene("map");
    bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 10);
    bench.Step(60);
  };
  constexpr const char* kLater = "+A -A ~Most +Prize -Prize +Given -Given ~Second ~Less ~Late ~Least ";
  comeBackAfter(4);
  EXPECT_EQ(ask(), kLater);
  comeBackAfter(5);
  EXPECT_EQ(ask(), kVisit) << "the last levels were quiet";
  comeBackAfter(5);
  EXPECT_EQ(ask(false), "+A -A +Most -Most ~Second ~Less +Late -Late ~Least ");
  Calendar::Advance(TimeSpan::FromHours(1));
  comeBackAfter(1);
  Panels::NoteCome();  // of a late prize
  EXPECT_EQ(ask(false), "+A -A +Most -Most ~Second ~Less ~Late ~Least ") << "he sits down anew";
  bench.Kill("map");
  Write("A");
  comeBackAfter(1);
  EXPECT_EQ(ask(), kLater) << "his phone has ended the game for a moment";
}

TEST_F(PanelsOnMap, ALateEndLeavesTheNextOfItsNameAlone) {
  Panels::Open(Request("A"));
  bench.Step(5);
  ProcessManager& queue = ProcessManager::Instance();
  queue.SetProcessState("A", ProcessState::End);
  queue.InsertRegister("A", [] {});
  PressBack();
  EXPECT_TRUE(queue.IsHaveProcess());
}

TEST_F(PanelsOnMap, ACloseEventGetsItsTimeAndCallbacksRunOnce) {
  Write("C", R"("ExtendMenuPanel": {"isDestroy": true, "closeClickAction": [{"call": "PlayUICloseSound"}],
                                    "extraAttachs": [{"name": "frame", "targetUI": "Panel"}]})");
  Panels::Show(Request("C"));
  bench.Step(5);
  auto& panel = *Panel("C")->Get<ExtendMenuPanel>();
  MenuPanel* none = &panel;
  EXPECT_TRUE(panel.TryGetUI(none, "frame"));
  EXPECT_EQ(none, nullptr);
  panel.AddCallback([this] { story += "1 "; });
  panel.AddCallback([this] { story += "2 "; });
  panel.CloseObjWaitAnim();
  panel.CloseObjWaitAnim();
  bench.Step(25);
  EXPECT_EQ(story, "+C 1 2 ");
  bench.Step(10);
  EXPECT_EQ(story, "+C 1 2 -C ");
  EXPECT_EQ(Panel("C"), nullptr);
}

}  // namespace

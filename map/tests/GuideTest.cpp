// What a finger does to the guide, on the map.
#include "ui/shell/guide/Guide.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "map/LevelLocateBtn.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/Unhurried.h"
#include "ui/shell/guide/AutoGuidePlayerPref.h"

namespace {

class GuideOnMap : public testing::Test {
 protected:
  void SetUp() override {
    bench.Step(180);
    guide = MenuManager::Instance()->guide;
    lit = MakeButton({0, -300}, "press ");
    other = MakeButton({-300, 500}, "other ");
  }
  Object* MakeButton(Vec2 place, std::string word) {
    Object* made = Instantiate(Assets::Load<Template>("UI/SmallButton"), MenuManager::Instance()->PopupParent());
    made->SetLocalPosition(place);
    made->Get<Button>()->SetListener([this, word] { heard += word; });
    return made;
  }
  // The options come after it was shown, as some callers have it.
  void Show(const std::function<void(Guide&)>& setUp = nullptr) {
    heard.clear();
    guide->Show();
    guide->target = lit;
    guide->SetCallback([this] { heard += "closed "; });
    if (setUp) setUp(*guide);
    bench.Step(30);
  }
  void Touch(const Ref<Object>& place) {
    bench.Tap(Canvas::Above(place.Get())->DrawnBy()->ToScreen(place->Position()));
    bench.Step(2);
  }
  bool IsShown() const { return guide->object->Active(); }

  TestBench bench{"map"};
  Ref<Guide> guide;
  Ref<Object> lit, other;
  std::string heard;
};

TEST_F(GuideOnMap, AnswersTouchesAsItsOptionsSay) {
  struct Case {
    const char* name;
    std::function<void(Guide&)> setUp;
    std::string inHole, beside;  // what is heard; "stays" where it doesn't close
  };
  const Case cases[] = {
      {"plain", nullptr, "closed press ", "closed "},
      {"rectangle", [](Guide& g) { g.bRect = true; }, "closed press ", "closed "},
      {"can't hide", [](Guide& g) { g.canHide = false; }, "closed press ", "stays"},
      {"silent", [](Guide& g) { g.clickNoValidIsInvoke = false; }, "closed press ", ""},
      {"no press", [](Guide& g) { g.finalClickIsValid = false; }, "closed ", "closed "},
      {"OK", [](Guide& g) { g.showOKBtn = true; }, "closed ", "stays"},
      {"OK that goes on", [](Guide& g) { g.showOKBtn = g.okOnlyGoesOn = true; }, "closed ", "closed "},
      {"too early", [](Guide& g) { g.activeClickCountDown = 9; }, "stays", "stays"},
      {"through", [](Guide& g) { g.ActivateRaycast(); }, "press closed ", "other closed "},
      {"undo", [](Guide& g) { g.ActivateRaycast(), g.showOKBtn = true, g.clickNoValidIsInvoke = false; }, "closed ",
       "other "},
      {"dialog", [](Guide& g) { g.ActivateRaycast(), g.showOKBtn = true, g.diameter = 0; }, "stays", "stays"},
  };
  for (const Case& one : cases) {
    for (bool inHole : {true, false}) {
      Show(one.setUp);
      Touch(inHole ? lit : other);
      EXPECT_EQ(heard + (IsShown() ? "stays" : ""), inHole ? one.inHole : one.beside) << one.name << " " << inHole;
      guide->HideGuide();
    }
  }
}

TEST_F(GuideOnMap, NothingBelowItsNoteIsPressed) {
  other->GetBelow<Text>()->object->GetOrAdd<LocalizedText>().SetTerm("CLAIM");
  for (bool letsThrough : {true, false}) {
    for (const Ref<Object>& covered : {lit, other}) {
      Show([&](Guide& g) {
        if (letsThrough) g.ActivateRaycast();
        g.tipsPos = Vec2(covered->LocalPosition());
      });
      Touch(covered);
      bench.Step(30);
      EXPECT_EQ(heard, "closed ") << letsThrough << covered->LocalPosition().x;
      EXPECT_FALSE(IsShown());
    }
  }
}

TEST_F(GuideOnMap, WhereItLetsTouchesThroughOnlyItsHoleMayCostSomething) {
  for (const Ref<Object>& priced : {lit, other}) {
    priced->Add<Unhurried>();
    Show([](Guide& g) { g.ActivateRaycast(); });
    bench.Step(30);
    Touch(priced);
    EXPECT_EQ(heard, priced == lit ? "press closed " : "closed ");
    EXPECT_FALSE(IsShown());
  }
}

TEST_F(GuideOnMap, WhatLiesOverItsNoteIsPressed) {
  Show([&](Guide& g) { g.tipsPos = Vec2(other->LocalPosition()); });
  Canvas& above = other->Add<Canvas>();
  above.ownOrder = true;
  above.sortingOrder = 20000;
  Touch(other);
  EXPECT_EQ(heard, "other ");
}

TEST_F(GuideOnMap, ATapOnPlayBesideTheHoleIsDone) {
  Show();
  Touch(Ref(LevelLocateBtn::Instance()->object));
  EXPECT_FALSE(IsShown());
  EXPECT_TRUE(bench.StepUntil([&] { return bench.Shows("LEVEL 1"); }, 3));
}

TEST_F(GuideOnMap, SoIsOneOnClaimOrAnXUnlessAnotherGuideFollows) {
  auto& term = other->GetBelow<Text>()->object->GetOrAdd<LocalizedText>();
  auto heardOf = [&](const std::function<void(Guide&)>& setUp = nullptr) {
    Show(setUp);
    Touch(other);
    bench.Step(30);
    return heard;
  };
  term.SetTerm("SKIP");
  EXPECT_EQ(heardOf(), "closed ");
  term.SetTerm("CLAIM");
  EXPECT_EQ(heardOf(), "closed other ");
  EXPECT_EQ(heardOf([this](Guide& g) { g.SetCallback([this] { guide->Show(); }); }), "closed ");
  guide->HideGuide();
  term.SetTerm("SKIP");
  other->Get<Image>()->sprite = Assets::Load<Sprite>("UI/RoundClose");
  EXPECT_EQ(heardOf(), "closed other ");
}

TEST_F(GuideOnMap, GoesWithThePanelThatTheBackKeyCloses) {
  Show([](Guide& g) { g.ActivateRaycast(); });
  Input::PressBack();
  bench.Step(2);
  EXPECT_FALSE(IsShown());
}

TEST_F(GuideOnMap, ACallbackShowsTheNextOneWithNothingLeftOver) {
  Show([this](Guide& first) {
    first.showOKBtn = true;
    first.canHide = false;
    first.SetCallback([this] {
      guide->target = other;
      guide->Show();
    });
  });
  ASSERT_TRUE(bench.Tap("Note/Buttons/Confirm"));
  bench.Step(30);
  ASSERT_TRUE(IsShown());
  EXPECT_FALSE(guide->okButton->Active());
  Touch(lit);
  EXPECT_FALSE(IsShown());
  EXPECT_EQ(heard, "closed ");
}

TEST_F(GuideOnMap, LetsItsProcessEndHoweverItGoes) {
  const std::function<void()> ends[] = {[this] { Touch(other); }, [this] { guide->selfDestoryCountDown = 1; },
                                        [this] { Destroy(lit); }};
  for (const auto& end : ends) {
    ProcessManager::Instance().InsertRegister(ProcessType::Tutorial, [this] {
      guide->target = lit;
      guide->SetCallback([] { ProcessManager::Instance().SetProcessState(ProcessType::Tutorial, ProcessState::End); });
      guide->Show();
    });
    bench.Step(30);
    ASSERT_TRUE(IsShown());
    end();
    bench.Step(70);
    EXPECT_FALSE(IsShown());
    EXPECT_FALSE(ProcessManager::Instance().IsHaveProcess());
  }
}

TEST_F(GuideOnMap, TheSecondButtonRunsOnlyItsOwn) {
  Show([this](Guide& g) { g.SetSecondaryCallback([this] { heard += "second "; }); });
  ASSERT_TRUE(bench.Tap("Guide_ShowMe"));
  EXPECT_EQ(heard, "second ");
  EXPECT_FALSE(IsShown());
}

TEST_F(GuideOnMap, ATakenButtonComesBackAndIsClickedOnce) {
  Show([this](Guide& g) {
    g.activeClickCountDown = 9999;
    g.diameter = 0;
    g.TakeOverOutsideButton(lit.Get());
  });
  EXPECT_FALSE(lit->Active());
  Touch(other);
  Touch(lit);
  EXPECT_EQ(heard, "closed press ");
  EXPECT_TRUE(lit->Active());
}

TEST_F(GuideOnMap, OneOfATemplateComesAtItsStep) {
  lit->SetActive(false);
  auto& step = lit->Add<AutoGuidePlayerPref>();
  step.prefKey = "Tour";
  step.term = "Play now!";
  for (bool comes : {true, false}) {
    lit->SetActive(true);
    bench.Step(30);
    EXPECT_EQ(IsShown(), comes);
    Touch(lit);
    EXPECT_EQ(Preferences::GetInt("Tour"), 1);
    lit->SetActive(false);
  }
}

}  // namespace

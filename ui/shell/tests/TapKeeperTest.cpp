// A player who doesn't want to watch.
#include <gtest/gtest.h>

#include "economy/Rewards.h"
#include "engine/app/Sight.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/time/FastForward.h"
#include "engine/time/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/tests/support/Wanderer.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/Unhurried.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

Routine Ceremony(double seconds, int* ends) {
  TouchHold hold;
  co_await Seconds(seconds);
  ++*ends;
}

class TapKeeping : public testing::Test {
 protected:
  TapKeeping() {
    EXPECT_TRUE(Wanderer().Advance(0));
    play = Sight::Find("Play").place;
  }
  void Begin(double seconds) {
    CoroutineManager::GetInstance()->StartRoutine(Ceremony(seconds, &ends));
    bench.Step(30);
  }
  Vec2 FindPlayOfLevel() {
    bench.Tap(play);
    EXPECT_TRUE(bench.StepUntil([&] { return bench.CanTap("PlayButton"); }, 2));
    bench.Step(30);
    Vec2 place = Sight::Find("PlayButton").place;
    EXPECT_TRUE(bench.Tap("MenuPlay/Close") && Wanderer().Advance(0));
    return place;
  }
  void TapOncePanelIsThere(Vec2 place, double after) {
    ASSERT_TRUE(bench.StepUntil([] { return MenuManager::Instance()->menuPlay->Active(); }, 1));
    bench.Step(static_cast<int>(after / TestBench::kFrame));
    bench.Tap(place);
  }

  TestBench bench{"map"};
  Vec2 play;
  int ends = 0;
};

TEST_F(TapKeeping, ATapEndsACeremonyAtOnceAndPressesNothingElse) {
  Vec2 shop = Sight::Find("Slots/Shop").place;
  Begin(20);
  double before = Time::RealNow();
  bench.Tap(shop);
  EXPECT_TRUE(bench.StepUntil([&] { return ends == 1; }, 1.5));
  EXPECT_LT(Time::RealNow() - before, 1.5);
  bench.Step(60);
  EXPECT_FALSE(FastForward::isOn);
  EXPECT_TRUE(Wanderer::IsAtRest());
}

TEST_F(TapKeeping, OnlyTheSecondOfADoubleTapLetsItPlay) {
  constexpr Vec2 kLand{540, 1500};
  for (bool isDouble : {true, false}) {
    ends = 0;
    bench.Tap(kLand);
    bench.Step(isDouble ? 5 : 30);
    CoroutineManager::GetInstance()->StartRoutine(Ceremony(2, &ends));
    bench.Step(5);
    bench.Tap(kLand);
    EXPECT_EQ(bench.StepUntil([&] { return ends == 1; }, 0.5), !isDouble);
    bench.Step(180);
  }
}

TEST_F(TapKeeping, PlayIsDoneWhateverPlaysOnTheWay) {
  Begin(5);
  bench.Tap(play);
  EXPECT_TRUE(bench.Tap("PlayButton", 2));
  EXPECT_EQ(ends, 1);
}

TEST_F(TapKeeping, WhoTapsOnDoesntPressWhatOnlyComesInUnderHisFinger) {
  Vec2 place = FindPlayOfLevel();
  for (double comes : {4.0, 4.3}) {  // at once, and a little later
    SCOPED_TRACE(comes);
    CoroutineManager::StartDelayedCoroutine(comes, [] { LevelsMap::InsertOpenPlay(); });
    Begin(4);
    bench.Tap(place);
    TapOncePanelIsThere(place, 0.25);
    bench.Step(60);
    EXPECT_TRUE(bench.CanTap("PlayButton"));
    ASSERT_TRUE(bench.Tap("MenuPlay/Close") && Wanderer().Advance(0));
  }
}

TEST_F(TapKeeping, ATapThatMeetsTheNextLevelsPanelByChanceDoesntStartItButAQuickAnswerDoes) {
  Vec2 place = FindPlayOfLevel();
  for (double after : {0.2, 0.35}) {
    LevelsMap::InsertOpenPlay();
    TapOncePanelIsThere(place, after);
    bench.Step(60);
    EXPECT_EQ(bench.CanTap("PlayButton"), after < 0.3);
    if (after < 0.3) ASSERT_TRUE(bench.Tap("MenuPlay/Close") && Wanderer().Advance(0));
  }
}

TEST_F(TapKeeping, WhoTapsOnAfterClaimOpensNoLevelThatLiesBelow) {
  Object& level = *LevelsMap::Instance()->GetNewestLevel()->object;
  Camera& camera = *Canvas::Above(&level)->DrawnBy();
  auto opens = [&] { return bench.CanTap("PlayButton"); };
  for (auto [pause, taps] : {std::pair{0.4, 5}, {0.6, 2}, {0.45, 6}}) {
    Rewards::Give({{TotalItemType::ElfBoost, 2}}, nullptr);
    bench.Step(90);
    Vec2 claim = Sight::Find("ClaimBtn").place;
    level.SetPosition(camera.FromScreen(claim));
    for (int tap = 0; tap < taps; ++tap) {
      bench.Tap(claim);
      bench.Step(static_cast<int>(pause / TestBench::kFrame) - 2);
    }
    EXPECT_FALSE(bench.StepUntil(opens, 2));
  }
  Rewards::Give({{TotalItemType::ElfBoost, 2}}, nullptr);
  ASSERT_TRUE(bench.Tap("ClaimBtn"));
  bench.Step(20);
  level.SetPosition(camera.FromScreen(play + Vec2(0, 900)));
  bench.Tap(play + Vec2(0, 900));
  EXPECT_TRUE(bench.StepUntil(opens, 2)) << "what he taps elsewhere isn't lost";
}

TEST_F(TapKeeping, WhoTapsOnWhereHeHasClosedSomethingPressesNothingBelowButPlay) {
  Object& level = *LevelsMap::Instance()->GetNewestLevel()->object;
  Camera& camera = *Canvas::Above(&level)->DrawnBy();
  Object& playOfMap = *Sight::Find("Play").object->GetAbove<Button>()->object;
  auto opens = [&](Object& below, double pause, int taps = 1) {
    Panels::Open({.name = "Prefabs/UI/Notice"});
    EXPECT_TRUE(bench.See("OK"));
    bench.Step(60);
    Vec2 x = Sight::Find("Notice/Close").place;
    below.SetPosition(camera.FromScreen(x));
    bench.Tap(x);
    for (; taps > 0; --taps) {
      bench.Step(static_cast<int>(pause / TestBench::kFrame) - 2);
      bench.Tap(x);
    }
    bool hasOpened = bench.StepUntil([&] { return bench.CanTap("PlayButton"); }, 2);
    EXPECT_TRUE(!hasOpened || (bench.Tap("MenuPlay/Close") && Wanderer().Advance(0)));
    return hasOpened;
  };
  EXPECT_FALSE(opens(level, 0.35));
  EXPECT_FALSE(opens(level, 0.6));
  EXPECT_TRUE(opens(level, 0.8)) << "he has seen it";
  EXPECT_FALSE(opens(level, 0.5, 3));
  EXPECT_TRUE(opens(level, 0.5, 5)) << "he insists";
  level.SetPosition(camera.FromScreen({-500, 0}));
  EXPECT_TRUE(opens(playOfMap, 0.35));
}

TEST_F(TapKeeping, AButtonThatHasBeenThereAllAlongAnswersSoonAfterWhatPlayedOrAGuide) {
  SortingBarSlotPanel& bar = *SortingBarSlotPanel::Instance();
  Vec2 shop = Sight::Find("Slots/Shop").place;
  Image* other = Sight::Find("Slots/Settings").object->GetAbove<Button>()->object->GetBelow<Image>();
  for (auto [isGuide, pause] : {std::pair{false, 28}, {true, 28}, {true, 6}}) {
    SCOPED_TRACE(Str(isGuide, " ", pause));
    isGuide ? void(MenuHub::PointAt(other, "PLAY")) : Begin(3);
    bench.Step(30);
    for (int tap = 0; tap < 3; ++tap) {
      bench.Tap(shop);
      bench.Step(pause);
    }
    bool isInARush = pause < 10;  // all three are meant for the guide
    EXPECT_EQ(bar.FocusFlag(), isInARush ? SortingBarSlotPanel::kMap : SortingBarSlotPanel::kShop);
    bar.OnClick(SortingBarSlotPanel::kMap, true);
    bench.Step(180);
  }
}

TEST_F(TapKeeping, ASecondTapAtTheEndOfAButtonThatAGuidePointsAtOpensNothingBelowItsPage) {
  Panels::Open({.name = "Prefabs/UI/Notice"});
  ASSERT_TRUE(bench.See("OK"));
  bench.Step(60);
  Sight::Reach ok = Sight::Find("OK");
  Vec2 end = ok.place - Vec2{200, 0};
  Object& level = *LevelsMap::Instance()->GetNewestLevel()->object;
  level.SetPosition(Canvas::Above(&level)->DrawnBy()->FromScreen(end));
  MenuHub::PointAt(ok.object->GetAbove<Button>()->object->GetBelow<Image>(), "PLAY", {.isRect = true});
  for (int tap = 0; tap < 2; ++tap) {
    bench.Step(34);
    bench.Tap(end);
  }
  EXPECT_FALSE(bench.StepUntil([&] { return bench.CanTap("PlayButton"); }, 2));
}

TEST_F(TapKeeping, AButtonOfThePagesThatChangesItsPictureAnswersTheNextTapAtOnce) {
  Assets::Put("Switch.json", R"({"anchor": "fill", "Button": {}, "children": [
      {"name": "Below", "anchor": "fill", "Image": {}}, {"name": "On", "anchor": "fill", "Image": {}}]})");
  Object* button = Instantiate(Assets::Load<Template>("Switch"), MenuHub::PagesLayer());
  int clicks = 0;
  button->Get<Button>()->onClick.Add([&] {
    button->Find("On")->SetActive(false);
    ++clicks;
  });
  for (int tap = 0; tap < 2; ++tap) {
    bench.Step(20);
    bench.Tap({540, 960});
  }
  EXPECT_EQ(clicks, 2);
}

TEST_F(TapKeeping, ASecondTapOnThePlayOfAPopupDoesntStartTheLevelWhosePanelItOpens) {
  Vec2 place = FindPlayOfLevel();
  Panels::Open({.name = "Prefabs/UI/Notice"});
  ASSERT_TRUE(bench.See("OK"));
  bench.Step(60);
  Button& button = *Sight::Find("OK").object->GetAbove<Button>();
  button.onClick.Add([] { LevelsMap::InsertOpenPlay(); });
  button.object->SetPosition(Canvas::Above(button.object)->DrawnBy()->FromScreen(place));
  bench.Tap(place);
  TapOncePanelIsThere(place, 0.25);
  bench.Step(60);
  EXPECT_TRUE(bench.Tap("PlayButton"));
}

TEST_F(TapKeeping, ASecondTapOnAPopupsButtonOrXDoesntPressTheNextPopupsAsItComesIn) {
  Assets::Put("Other.json", R"({"template": "Prefabs/UI/Notice"})");
  auto isNextThere = [] {
    const Object* next = MenuHub::PopupParent()->Find("Other");
    return next && next->Active();
  };
  for (const char* button : {"OK", "Close", "the back key"}) {
    SCOPED_TRACE(button);
    Panels::Open({.name = "Prefabs/UI/Notice", .closed = [] { Panels::Open({.name = "Other"}); }});
    ASSERT_TRUE(bench.See("OK"));
    bench.Step(60);
    Sight::Reach reach = Sight::Find(button);
    auto press = [&] { reach ? bench.Tap(reach.place) : bench.Back(); };
    press();
    ASSERT_TRUE(bench.StepUntil(isNextThere, 1));
    for (int tap = 0; tap < 2; ++tap) {
      bench.Step(6);
      press();
    }
    bench.Step(60);
    EXPECT_TRUE(bench.Tap("OK"));
    EXPECT_TRUE(bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 2));
  }
}

TEST_F(TapKeeping, AnXIsDoneWhateverItIsCalled) {
  Panels::Open({.name = "Prefabs/UI/Notice"});
  ASSERT_TRUE(bench.See("OK"));
  bench.Step(60);
  Sight::Reach x = Sight::Find("Notice/Close");
  x.object->name = "Later";
  Begin(5);
  bench.Tap(x.place);
  EXPECT_TRUE(bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 2));
  EXPECT_EQ(ends, 1);
}

TEST_F(TapKeeping, AnXIsDoneAlsoWhileItsPageComesInUnderAHoldOnceItCanHaveBeenSeen) {
  auto hasClosed = [] { return !ProcessManager::Instance().IsHaveProcess(); };
  for (int frames : {5, 20}) {
    Panels::Open({.name = "Prefabs/UI/Notice"});
    ASSERT_TRUE(bench.See("OK"));
    Object& x = *MenuHub::PopupParent()->Find("Notice/Panel/Close");
    bench.Step(frames);
    CoroutineManager::GetInstance()->StartRoutine(Ceremony(1, &ends));
    bench.Step(2);
    ASSERT_TRUE(PanelMotion::IsOnItsWay(x));
    bench.Tap(Canvas::Above(&x)->DrawnBy()->ToScreen(x.Position()));
    EXPECT_EQ(bench.StepUntil(hasClosed, 2), frames == 20);
    if (!hasClosed()) ASSERT_TRUE(bench.Tap("Notice/Close") && bench.StepUntil(hasClosed, 2));
  }
}

TEST_F(TapKeeping, PlayIsDoneWhenWhatPlaysEndsUnderTheFinger) {
  Begin(0.55);
  Input::Press(play);
  ASSERT_TRUE(bench.StepUntil([&] { return ends == 1; }, 0.2));
  bench.Step(2);
  Input::Release();
  EXPECT_TRUE(bench.Tap("PlayButton", 2));
}

TEST_F(TapKeeping, ASlowTapOnPlayIsDoneAndAFingerThatHasMovedIsNone) {
  for (double slips : {0, 300}) {
    Begin(5);
    Input::Press(play);
    bench.Step(40);
    Input::Move(play + Vec2{0, slips});
    bench.Step(2);
    Input::Release();
    EXPECT_EQ(bench.StepUntil([&] { return bench.CanTap("PlayButton"); }, 2), slips == 0);
    if (slips == 0) ASSERT_TRUE(bench.Tap("MenuPlay/Close") && Wanderer().Advance(0));
  }
}

TEST_F(TapKeeping, AFingerThatScrollsAsAPanelComesPressesNothing) {
  Vec2 level = Sight::ReachOf(*LevelsMap::Instance()->GetTargetLevel(1)->object).place;
  Input::Press(level);
  for (int step = 1; step <= 5; ++step) {
    bench.Step();
    Input::Move(level + Vec2{0, 20.0 * step});
  }
  Panels::Open({.name = "Prefabs/UI/Notice", .priority = 1});
  ASSERT_TRUE(bench.See("OK"));
  Input::Release();
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("OK"));
  EXPECT_FALSE(bench.StepUntil([&] { return bench.CanTap("PlayButton"); }, 2));
}

TEST_F(TapKeeping, AButtonThatAPanelCoversUnderTheFingerIsPressedOnceThatHasGone) {
  Input::Press(play);
  bench.Step(2);
  Panels::Open({.name = "Prefabs/UI/Notice", .priority = 1});
  ASSERT_TRUE(bench.See("OK"));
  Input::Release();
  bench.Step(60);
  EXPECT_FALSE(Sight::Find("PlayButton"));
  ASSERT_TRUE(bench.Tap("OK"));
  EXPECT_TRUE(bench.Tap("PlayButton", 2));
}

TEST_F(TapKeeping, WhatCostsSomethingIsNeverDoneLater) {
  Sight::Find("Play").object->GetAbove<Button>()->object->Add<Unhurried>();
  bench.Step(90);
  Begin(0.55);
  Input::Press(play);
  ASSERT_TRUE(bench.StepUntil([&] { return ends == 1; }, 0.2));
  bench.Step(2);
  Input::Release();
  EXPECT_FALSE(bench.StepUntil([&] { return bench.CanTap("PlayButton"); }, 2));
  EXPECT_TRUE(bench.Tap("Play") && bench.Tap("PlayButton", 2));
}

// What a finger does in a long frame comes after it, one thing a frame.
TEST_F(TapKeeping, TwoTapsInALongFramePayForNothingBelowTheFirst) {
  Sight::Find("Play").object->GetAbove<Button>()->object->Add<Unhurried>();
  Assets::Put("Pane.json", R"({"anchor": "fill", "Image": {}, "Button": {}})");
  Ref<Object> pane = Instantiate(Assets::Load<Template>("Pane"), MenuHub::PopupParent());
  pane->Get<Button>()->onClick.Add([&] { pane->SetActive(false); });
  bench.Step(90);
  for (int tap = 0; tap < 2; ++tap) bench.Tap(play);
  EXPECT_FALSE(pane->Active());
  EXPECT_FALSE(bench.StepUntil([&] { return bench.CanTap("PlayButton"); }, 2));
}

TEST_F(TapKeeping, ATapThatBeganBeforeAPriceWasNoticedPaysForNothing) {
  Sight::Find("Play").object->GetAbove<Button>()->object->Add<Unhurried>();
  bench.Step();
  Input::Press(play);
  bench.Step(1, 0.6);
  Input::Release();
  EXPECT_FALSE(bench.StepUntil([&] { return bench.CanTap("PlayButton"); }, 2));
}

TEST_F(TapKeeping, PlayWaitsForTheQueueButNotForWhatMayComeAnotherTime) {
  ProcessManager& queue = ProcessManager::Instance();
  auto parade = [&] {
    CoroutineManager::StartDelayedCoroutine(4, [&] { queue.SetProcessState("Parade", ProcessState::End); });
  };
  queue.Register("Parade", parade, 5, true);
  bool isPostponed = false;
  Panels::Open(
      {.name = "Activities/EventNotice", .priority = 1, .mayWait = true, .postponed = [&] { isPostponed = true; }});
  bench.Step(30);
  bench.Tap(play);
  EXPECT_TRUE(bench.Tap("PlayButton", 2));
  EXPECT_TRUE(isPostponed);
}

TEST_F(TapKeeping, WhoHasTappedPlayGetsNeitherAPageNorAHintThatYields) {
  Image* button = Sight::Find("Slots/Shop").object->GetAbove<Button>()->object->GetBelow<Image>();
  Begin(2);
  bench.Tap(play);
  int shown = 0, closed = 0;
  Panels::Open({.name = "Activities/EventNotice",
                .yieldsToPlay = true,
                .opened = [&](Object&) { ++shown; },
                .closed = [&] { ++closed; }});
  EXPECT_EQ(closed, 1);
  EXPECT_FALSE(MenuHub::PointAt(button, "PLAY", {.yieldsToPlay = true}, [&] { ++shown; }));
  EXPECT_TRUE(bench.Tap("PlayButton", 2));
  EXPECT_EQ(shown, 0);
}

TEST_F(TapKeeping, PlayIsForgottenByWhoGoesElsewhere) {
  Begin(2);
  bench.Tap(play);
  MenuManager::Instance()->ShowSettingBtnGuide();
  bench.Step(180);
  ASSERT_TRUE(bench.Tap("SettingsButton"));
  ASSERT_TRUE(bench.Tap("MenuGridSettings/Header/Close"));
  EXPECT_FALSE(bench.StepUntil([&] { return bench.CanTap("PlayButton"); }, 3));
}

TEST_F(TapKeeping, PlayWaitsForTheEndOfAGuideThatLetsTouchesThrough) {
  Begin(2);
  bench.Tap(play);
  MenuManager::Instance()->ShowSettingBtnGuide();
  bench.Step(180);
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(Guide::Instance()->IsOn());
  EXPECT_FALSE(Sight::Find("PlayButton"));
  Guide::Instance()->HideGuide();
  EXPECT_TRUE(bench.Tap("PlayButton", 2));
}

}  // namespace

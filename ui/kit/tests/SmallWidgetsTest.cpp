// The small components that only templates carry.
#include "engine/text/Localization.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Toggle.h"
#include "ui/kit/OneShotButtons.h"
#include "ui/kit/Tabs.h"
#include "ui/kit/anim/CyPlaceAnimators.h"
#include "ui/kit/fx/Appearances.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/tests/support/CanvasTest.h"
#include "ui/kit/text/LanguageRules.h"
#include "ui/kit/timers/CountDownTimer.h"
#include "ui/shell/fit/LayoutFitters.h"

namespace {

using SmallWidgets = CanvasTest;

TEST_F(SmallWidgets, DelayedObjectsComeInTurnUnlessALoopRestartsTheClock) {
  for (bool loops : {false, true}) {
    Ref<Object> first = Box().object, second = Box().object, never = Box().object;
    Put<SetDelayTime>(Box().object, [&](auto& it) {
      it.delayObj = {{0.5, first, loops}, {1, second, false}, {0, never, false}};
    });
    Wait(0.6);
    EXPECT_TRUE(first->Active() && !second->Active());
    Wait(2);
    EXPECT_EQ(second->Active(), !loops);
    EXPECT_FALSE(never->Active());
  }
}

TEST_F(SmallWidgets, HidingCallsALateAppearanceOff) {
  Ref<Object> shown = Box().object;
  auto& late = Put<DelayAppearanceAnimation>(Box().object, [&](auto& it) { it.delayObject = shown, it.delayTime = 1; });
  late.StartCountDown();
  late.HideObject();
  Wait(1.1);
  EXPECT_FALSE(shown->Active());
  late.StartCountDown();
  Wait(1.1);
  EXPECT_TRUE(shown->Active());
}

TEST_F(SmallWidgets, StoredSecondsGoOnAfterAKillButNeverAboveTheirMost) {
  auto make = []() -> TimeCounter& {
    auto& counter = Object::Create("Counter")->Add<TimeCounter>();
    counter.szTimerName = "NextGift";
    return counter;
  };
  make().Begin(300);
  bench.Kill("Null");
  Calendar::SetNow(Calendar::UtcNow() + TimeSpan::FromSeconds(174.3));
  TimeCounter& counter = make();
  counter.Init(300);
  EXPECT_EQ(counter.GetLeftTimeStr(), "02:05");
  counter.Init(1);
  Wait(1.1);
  EXPECT_TRUE(counter.IfTimeEnd());
  EXPECT_EQ(counter.GetLeftTimeStr(), "00:00");
}

TEST_F(SmallWidgets, ARibbonChangesItsAreasOnlyWithoutAMarkOfItsOwn) {
  auto& slot = Box().object->Add<RibbonItemSlot>();
  slot.normalArea = Box().object;
  slot.inifinityArea = Box().object;
  slot.SetInfinity(true);
  EXPECT_TRUE(slot.inifinityArea->Active() && !slot.normalArea->Active());
  slot.infinityImage = Box().object->Get<Image>();
  slot.SetInfinity(false);
  EXPECT_TRUE(slot.inifinityArea->Active() && !slot.infinityImage->object->Active());
}

TEST_F(SmallWidgets, ATabShowsItsPageWithItsToggle) {
  Ref<Object> tab = Box().object, page = Box().object, cover = Box().object;
  Toggle& toggle = tab->Add<Toggle>();
  Put<ToggleTab>(tab.Get(), [&](auto& it) { it.enableObejcts = {page}, it.disableObejct = {cover}; });
  for (int change = 0; change < 2; ++change) {
    toggle.Set(!toggle.isOn);
    EXPECT_EQ(page->Active(), toggle.isOn);
    EXPECT_NE(cover->Active(), toggle.isOn);
  }
}

TEST_F(SmallWidgets, WhatIsInterruptedComesToRest) {
  UIRect& rect = Box();
  auto& move = Put<CyAnimatorMovementRelative>(rect.object, [](auto& it) { it.TargetPosition = {200, 0, 0}; });
  rect.object->Add<ScaleRestore>();
  move.Play();
  Wait(0.25);
  EXPECT_NEAR(rect.anchoredPosition.x, 100, 10);
  move.Stop();
  EXPECT_EQ(rect.anchoredPosition.x, 200);

  rect.object->SetLocalScale(1.3);
  rect.object->SetActive(false);
  bench.Step(2);
  EXPECT_EQ(rect.object->LocalScale().x, 1);
}

TEST_F(SmallWidgets, RulesOfOneLanguageHoldFromTheNextShowing) {
  Ref<Object> root = Box().object, flag = Box().object;
  Text& text = Object::Create("Text", root.Get())->Add<Text>();
  root->Add<I2Sibling>();
  Put<I2SpecialGameObject>(root.Get(), [&](auto& it) {
    it.specialLanguageName = "Arabic";
    it.targetGameObjects = {flag};
  });
  for (std::string language : {"Arabic", "English"}) {
    root->SetActive(false);
    Localization::SetCurrent(language);
    root->SetActive(true);
    EXPECT_EQ(flag->Active(), language == "Arabic");
    EXPECT_EQ(text.alignment, language == "Arabic" ? Alignment::MiddleRight : Alignment::MiddleLeft);
  }
}

}  // namespace

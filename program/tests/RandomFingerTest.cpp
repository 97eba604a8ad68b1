// A short run of the random finger, and that it knows a fault when it meets one. The long runs: .ci/random-finger.sh.
#include "program/tests/support/RandomFinger.h"

#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "economy/InitScript.h"
#include "engine/objects/World.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Button.h"
#include "level/tests/support/Wanderer.h"

namespace {

TEST(RandomFinger, FindsNoFaultWhileAllEventsRun) {
  Activities::RunAll();
  Calendar::SetNow(DateTime(2026, 12, 24, 12, 0, 0));
  Preferences::SetInt("Lauched", 1);
  Preferences::SetInt("Gems", 3000);
  Preferences::SetInt("Lifes", 5);
  Preferences::Save();
  TestBench bench("menu");
  EXPECT_TRUE(RandomFinger({.level = 70}).Touch(400));
}

TEST(RandomFinger, TellsOfABalanceBelowZero) {
  TestBench bench("map");
  Preferences::SetInt("ItemTypeNum_Dice", -2);
  Preferences::Save();
  EXPECT_FALSE(RandomFinger({}).Touch(1));
  EXPECT_TRUE(bench.TakeError("ItemTypeNum_Dice is saved as -2"));
}

TEST(RandomFinger, TellsOfCoinsThatGoWithoutAPrice) {
  TestBench bench("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  InitScript::Instance()->AddGems(100);
  for (Button* button : World::Get().FindAll<Button>()) {
    button->onClick.Add([] {
      if (InitScript::Gems() > 0) InitScript::Instance()->SpendGems(InitScript::Gems());
    });
  }
  EXPECT_FALSE(RandomFinger({}).Touch(10));
  EXPECT_TRUE(bench.TakeError("coins went without a price in sight"));
}

}  // namespace

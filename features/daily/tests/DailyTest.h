#pragma once

#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "economy/InitScript.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "level/tests/support/Wanderer.h"
#include "ui/shell/ProcessManager.h"

class DailyTest : public testing::Test {
 protected:
  static inline const DateTime kFirstDay{2026, 3, 11};

  DailyTest() {
    Preferences::SetInt("GuideAndUserLogin", 1);
    Preferences::SetInt("NowLevel", 25);
  }

  // He starts the game at noon of that day, counted from 1.
  void Visit(int day) {
    Calendar::SetNow(kFirstDay.AddDays(day - 1).AddHours(12));
    bench.Restart("menu");
    WaitForTheMap();
  }
  void WaitForTheMap() {
    ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Slots/Events") || bench.CanTap("Cards"); }, 15));
    bench.Step(60);
  }
  bool WaitUntilQuiet() {
    return bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 15);
  }

  TestBench bench{"menu"};
};

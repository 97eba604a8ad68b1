// A player who meets one goal alone, over several days.
#pragma once

#include "activities/frame/Activities.h"
#include "engine/time/Calendar.h"
#include "map/tests/support/MapTest.h"

class GoalsTest : public MapTest {
 protected:
  explicit GoalsTest(const std::string& goal) {
    Activities::RunOnly({goal});
    Preferences::SetInt("GuideAndUserLogin", 1);
    bench.Restart("menu");  // his first start, which leads into level 1
    EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 30, 0.05));
  }
  // He starts the game so many days later.
  void Return(int days, int level = 0) {
    Calendar::Advance(TimeSpan::FromDays(days));
    if (level > 0) Preferences::SetInt("NowLevel", level);
    bench.Restart("menu");
    WaitForMap();
  }
  void Kill() {
    bench.Kill("menu");
    WaitForMap();
  }
  void WaitForMap() {
    ASSERT_TRUE(bench.StepUntil([] { return LevelsMap::Instance() && !GameLoading::loadingBlock; }, 30, 0.05));
    bench.Step(30, 0.05);
  }
};

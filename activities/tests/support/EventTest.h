// A player who knows an event, which is the only one of his map.
#pragma once

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityRun.h"
#include "activities/tests/support/EventDays.h"
#include "engine/time/Calendar.h"
#include "map/tests/support/MapTest.h"

class EventTest : public MapTest {
 protected:
  EventTest(const std::string& event, DateTime first, int days, int level) : firstDay(first) {
    Activities::RunOnly({event});
    SetEventDays(event, first, first.AddDays(days - 1));
    Preferences::SetInt("GuideAndUserLogin", 1);
    Preferences::SetInt(ActivityRun::WelcomeKey(event), 1);
    Preferences::SetInt("NowLevel", level);
  }
  // So long after the beginning of its first day, and killed before.
  void Start(double days) {
    Calendar::SetNow(firstDay.AddDays(days));
    Preferences::Save();
    bench.Kill("map");
  }
  void EnterMap(double days) {
    Start(days);
    ASSERT_TRUE(ComesToRest());
  }

 private:
  DateTime firstDay;
};

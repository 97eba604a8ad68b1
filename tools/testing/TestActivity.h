// The least event that there can be, to try the frame with: it runs while the saved value "TAON" isn't 0.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "activities/frame/LaunchCondition.h"

class TestActivity : public BaseActivity<TestActivity>, public IActivityExtraEnd {
 public:
  bool CheckExtraEndCondition() override { return Preferences::GetInt("TAON") == 0; }
  void Init(DateTime start, DateTime end) override {
    BaseActivity::Init(start, end);
    ActivityStart();
  }
  void ActivityStart() {
    MountMapButton({}, [] {});
  }
};

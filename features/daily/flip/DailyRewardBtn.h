// The daily card flip on the map: its button, and when its panel comes by itself.
#pragma once

#include "activities/frame/PermanentActivity.h"

class DailyRewardBtn : public Component {
 public:
  static constexpr int kFirstLevel = 18;

  Ref<Object> badge;
  FIELDS(DailyRewardBtn, badge)
  METHODS(DailyRewardBtn, OnClick)

  void Init();
  void OnClick();
  // The body of the process of that name. False: it shows nothing.
  bool DailyReward(bool isForced);

  void Frame() override;
};

// Puts that button onto each map.
class DailyCardFlip : public PermanentActivity {
 public:
  static constexpr const char* kName = "DailyCardFlip";
  static bool Claim();  // as the button does; false when the map has nothing to give

  bool IsInActivity() override { return true; }
  void InitActivity() override;

 private:
  Ref<DailyRewardBtn> button;
};

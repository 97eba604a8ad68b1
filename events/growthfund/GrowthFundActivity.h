// The growth fund on the map: a row in the hub, and its panel at each milestone, until all are claimed.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "activities/frame/LaunchCondition.h"

class GrowthFundActivity : public BaseActivity<GrowthFundActivity>, public IActivityExtraEnd {
 public:
  bool CheckExtraEndCondition() override;
  void Init(DateTime start, DateTime end) override;

  bool IsActivityActive() override { return !CheckExtraEndCondition(); }
  int GetSortingPriority() override;
  ActivityTabLook GetTabLook() override;
};

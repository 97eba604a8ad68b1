// The climb on the map: its button with the way to the next lantern, and its page. The rules are in rules/.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "events/halloweenclimb/rules/ClimbLadder.h"

class HalloweenClimbActivity : public BaseActivity<HalloweenClimbActivity> {
 public:
  void Init(DateTime start, DateTime end) override;
  bool WantsPage(bool isBack) override;  // he fell back to a lantern; one that he reaches waits
  PanelRequest RequestForPage() override;
  bool SynGetIconItem(int steps) override;
  int CountOnButton() override;  // lanterns to light
  bool HasPrize() override { return CountOnButton() > 0; }
  bool HasMoreToDo() override { return !ClimbLadder::IsComplete() || HasPrize(); }
  void RenewBadge() override;
  void ActivityShutDown() override;

 private:
  bool ShowLoss();
};

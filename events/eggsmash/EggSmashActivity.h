// The egg smash on the map: each day painted eggs lie on levels that are won. Who wins such a level again may smash one
// of five. Its row in EVENTS leads to the next egg, since most lie in chapters that aren't shown.
#pragma once

#include "activities/levelicons/MapConflictActivity.h"

class EggSmashActivity : public MapConflictActivity<EggSmashActivity> {
 public:
  static constexpr const char* kName = "EggSmash";

  void Init(DateTime start, DateTime end) override;
  void Open() override { OpenNextCanGetItemLevel(); }
  bool WantsPage(bool isBack) override;  // five eggs wait
  PanelRequest RequestForPage() override;
  int CountOnButton() override { return 0; }
  std::function<void()> IconBrings() override;
  void ActivityShutDown() override;  // the eggs that wait come first
};

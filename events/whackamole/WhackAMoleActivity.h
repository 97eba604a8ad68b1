// The moles on the map: their garden, and the ways to more hammers. The rules are in rules/, what the player sees in
// panels/.
#pragma once

#include "activities/page/CollectingEvent.h"

class WhackAMoleActivity : public BaseActivity<WhackAMoleActivity, CollectingEvent> {
 public:
  static constexpr const char* kName = "WhackAMole";

  void PageClosed() override;
  void OpenSources();

  int CountOnButton() override;  // it waits for him once he can play
  int GetSortingPriority() override;
};

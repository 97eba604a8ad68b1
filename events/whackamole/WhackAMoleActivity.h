// The moles on the map: their garden, and the ways to more hammers. The rules are in rules/, what the player sees in
// panels/.
#pragma once

#include "activities/levelicons/MapConflictActivity.h"

class WhackAMolePanelManager;

class WhackAMoleActivity : public MapConflictActivity<WhackAMoleActivity> {
 public:
  static constexpr const char* kName = "WhackAMole";

  void Open() override;
  void OpenSources();
  void OpenWhackShopPanel();

  int CountOnButton() override;  // it waits for him once he can play
  int GetSortingPriority() override;
  Object* ItemCounter() override;

 private:
  Ref<WhackAMolePanelManager> activityMainPanel;  // while it is open
};

// Puts the beginner's ladder onto the map: a button that shows the way to the next goal, and opens the panel.
#pragma once

#include "activities/frame/PermanentActivity.h"

class BeginnerTaskSystem : public PermanentActivity {
 public:
  bool IsInActivity() override;
  void InitActivity() override { InitMapBtn(); }

  void InitMapBtn();
  void InitMapBtnProgress();
  void ShowBeginnerTaskPanel();
  void DestroyMapBtn() { RemoveMapButton(); }
};

// The offer to go on at 0 points: once for an advert, once for coins. Closing it gives the run up.
#pragma once

#include "level/road/GoingOn.h"
#include "ui/shell/panels/MenuPanel.h"

class RoguePrefailPanel : public MenuPanel {
 public:
  static constexpr int kPrice = GoingOn::kTowerPrice;

  Ref<Object> videoImg, coinBar;
  FIELDS_ON(MenuPanel, videoImg, coinBar)
  METHODS_ON(RoguePrefailPanel, MenuPanel, OnWatchVideoClick, OnWatchVideoComplete, OnRestartGameClick)

  void OnWatchVideoClick();
  void OnWatchVideoComplete();
  void OnRestartGameClick();

  void OnEnable() override;

 private:
  int canWatchVideo = 1;  // the panel is kept, so that is one a run
};

// For developers: the whole league at a moment of their choice. The console's "-wct" opens it while the event runs.
#pragma once

#include <vector>

#include "engine/time/DateTime.h"
#include "ui/shell/panels/MenuPanel.h"

class Text;
class WorldCupItem;

class WorldCupTest : public MenuPanel {
 public:
  Ref<Text> timeText;
  Ref<Object> outPutPanel, originObject;  // the second is copied into the first, for each team
  FIELDS_ON(MenuPanel, timeText, outPutPanel, originObject)
  METHODS_ON(WorldCupTest, MenuPanel, NextHour, NextDay, SwitchTimePlay)

  static bool Open();  // false while the event doesn't run

  void Wake() override;
  void Frame() override;
  void NextHour() { nowUseTime = nowUseTime.AddHours(1); }
  void NextDay() { nowUseTime = nowUseTime.AddDays(1); }
  void SwitchTimePlay() { timeSyn = !timeSyn; }

 private:
  void Refresh();

  DateTime nowUseTime;
  bool timeSyn = true;  // the clock runs, and the bars follow
  std::vector<Ref<WorldCupItem>> nationBars;
};

// "Activities/EventRules": how an event is played, as pictures that appear one after another.
#pragma once

#include <string>
#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class CommonSettingPanel;
class PanelTheme;
struct EventPopups;

class EventRules : public MenuPanel {
 public:
  Ref<PanelTheme> theme;
  Ref<CommonSettingPanel> steps;
  std::vector<Ref<Object>> places;  // each has a "Picture" and a "Label"
  FIELDS_ON(MenuPanel, theme, steps, places)

  void Show(const EventPopups& look);
};

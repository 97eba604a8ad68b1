// Where the player sees his streak: on the panel before the newest level, and on the one with all five chests.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class Image;
class Text;

class WinningStreakMenuPlaySwitch : public Component {
 public:
  Ref<Object> replacePanel;        // shown in place of the origin while a streak runs
  std::vector<Ref<Object>> slots;  // one for each count
  Ref<Image> fillImage;
  Ref<Text> fillText;
  FIELDS(WinningStreakMenuPlaySwitch, replacePanel, slots, fillImage, fillText)
  METHODS(WinningStreakMenuPlaySwitch, OnButtonClick)

  void SetOriginPanel(Object* panel);
  void CheckActive();
  void RenewState(int count);
  void OnButtonClick();

  void OnEnable() override { CheckActive(); }

 private:
  Ref<Object> originPanel;
};

class WinningStreakPanel : public MenuPanel {
 public:
  std::vector<Ref<Object>> chests;
  std::vector<double> abovePosition{123.6, 130, 135.5, 164.9, 165.4};  // where each rests once it is reached
  FIELDS_ON(MenuPanel, chests, abovePosition)

  void Init(int state);
};

// Behind the event's button: the sticks, the level of the next piñata, and the way to a level that pays one.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class LocalizedText;
class PinataActivity;
class Text;

class PinataMessage : public MenuPanel {
 public:
  Ref<Text> sticks;
  Ref<LocalizedText> next, playText;
  FIELDS_ON(MenuPanel, sticks, next, playText)
  METHODS_ON(PinataMessage, MenuPanel, OnPlayClick, OnInfoClick)

  void Show(PinataActivity& event);
  void OnPlayClick();
  void OnInfoClick();

 private:
  Ref<PinataActivity> activity;
};

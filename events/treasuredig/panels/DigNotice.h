// The popup that welcomes the player to the dig, with a gift, and on later days reminds him of it.
#pragma once

#include "engine/time/DateTime.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class ItemSlot;
class LocalizedText;

class DigNotice : public MenuPanel {
 public:
  Ref<CountDownBar> countDown;
  Ref<ItemSlot> shovels;
  Ref<LocalizedText> message, buttonLabel;
  FIELDS_ON(MenuPanel, countDown, shovels, message, buttonLabel)

  void ShowWelcome(DateTime end, int gift) { Show(end, gift, "TreasureDig_Welcome", "CLAIM"); }
  void ShowReminder(DateTime end, int owned) { Show(end, owned, "TreasureDig_Reminder", "OK"); }

 private:
  void Show(DateTime end, int count, const char* text, const char* label);
};

// "Activities/ActivityEndTip": an event's leftover items, and the coins that they are worth.
#pragma once

#include <string>

#include "foundation/plain/TotalItemType.h"
#include "ui/shell/panels/MenuPanel.h"

class ItemSlot;
class LocalizedText;

class ActivityEndTip : public MenuPanel {
 public:
  Ref<LocalizedText> title;
  Ref<ItemSlot> leftovers, coins;
  FIELDS_ON(MenuPanel, title, leftovers, coins)
  METHODS_ON(ActivityEndTip, MenuPanel, Claim)

  // Queues it. `callback` takes the leftovers away, in the same save as the coins.
  static void Open(int count, TotalItemType type, const std::string& title, Action callback);

  void InitPanel(int count, TotalItemType type, const std::string& titleTerm, Action callback);
  void Claim();

 private:
  int worth = 0;
  Action takeLeftovers;
};

// What an event's usual popups are made of: its welcome, its reminder, its last chance, its farewell and its rules. The
// frame shows them at their times (TimedActivityPopups.cpp). Their words are the terms "<activityName>_Welcome",
// "_Reminder", "_LastChance" and "_Over", or the frame's own where the event has none of that name. Those that speak of
// the items that he has are called "_ReminderWithItems" and so on, and only who can use them reads them.
#pragma once

#include <string>
#include <vector>

#include "foundation/plain/ItemData.h"
#include "ui/kit/Palette.h"

struct EventPopups {
  struct Rule {
    std::string picture, text;  // a sprite; a term of four words at most
    FIELDS(Rule, picture, text)
  };

  std::string picture;  // the event's thing, some 560 x 340, which breaks the frame; none: it has no such popups
  Palette main = Palette::Blue, second = Palette::Red;
  std::vector<SubItemData> gift;  // that comes with the welcome
  int reminderReturn = 5;         // from a level to the map, counted each day
  bool giftOpensPage = false;     // who claims it is to use it there at once
  std::vector<Rule> rules;        // three or four
  FIELDS(EventPopups, picture, main, second, gift, reminderReturn, giftOpensPage, rules)
};

// The page of a CollectingEvent: its clock, the count of its item, the rules, PLAY and the way to more. The game on it
// derives from this, and its template from "Activities/EventPage".
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class CollectingEvent;
class CountDownBar;
class Text;

class EventPage : public MenuPanel {
 public:
  EventPage() { isDestroy = true; }

  Ref<CountDownBar> clock;
  OptionalRef<Text> owned;   // the count of its item; none: the game shows it
  OptionalRef<Object> more;  // who is here at the end may use up what he has, but gets no more
  FIELDS_ON(MenuPanel, clock, owned, more)
  METHODS_ON(EventPage, MenuPanel, ShowRules, PlayLevel, OpenPack)

  void Open(CollectingEvent& of);
  void Refresh();  // the count, and the game: call it after each deed

  // ----- its buttons
  void ShowRules();
  void PlayLevel();  // the next level that pays its item
  void OpenPack();

 protected:
  virtual void Opened() = 0;  // once
  virtual void Show() = 0;    // what the rules say now; also when an item has arrived, and when the time is up

  Ref<CollectingEvent> event;
};

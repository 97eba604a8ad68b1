#include "activities/page/EventPage.h"

#include "activities/page/CollectingEvent.h"
#include "economy/EventItems.h"
#include "engine/text/Text.h"
#include "ui/kit/timers/CountDownBar.h"

void EventPage::Open(CollectingEvent& of) {
  event = of;
  Opened();
  clock->attachAction = [this] { Refresh(); };  // called at once when the page has waited past the end
  clock->CountTo(event->ActivityEndTime());
  Refresh();
}

void EventPage::Refresh() {
  if (owned) owned->content = Str(EventItems::Owned(event->iconType));
  SetActive(more, event->IsInTime());
  Show();
}

void EventPage::ShowRules() { event->ShowRules(); }

void EventPage::PlayLevel() {
  AddCallback([event = event] {
    if (event) event->OpenNextCanGetItemLevel();
  });
  Close();
}

void EventPage::OpenPack() { event->OpenPack(); }

// The dice board on the map: new levels pay dice, and its page is a garden through which a dragon hops. The rules are
// in rules/, what the player sees in panels/.
#pragma once

#include "activities/page/CollectingEvent.h"

class EasterActivity : public BaseActivity<EasterActivity, CollectingEvent> {
 public:
  void Init(DateTime start, DateTime end) override;
  void OnWinGameAttach() override;  // carrots lie in the level that starts

  // ----- its panels
  void PageClosed() override;
  void OpenSources();

  // ----- dice
  void ShowArrived(int count) override;

 private:
  void ShowDoubleDay();
};

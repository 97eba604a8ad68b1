// The dice board on the map: new levels pay dice, and its page is a garden through which a dragon hops. The rules are
// in rules/, what the player sees in panels/.
#pragma once

#include "activities/levelicons/MapConflictActivity.h"

class EasterActivityPanel;

class EasterActivity : public MapConflictActivity<EasterActivity> {
 public:
  void Init(DateTime start, DateTime end) override;
  void OnWinGameAttach() override;  // carrots lie in the level that starts

  // ----- its panels
  PanelRequest RequestForPage() override;
  void OpenSources();
  void PopEaterShop();

  // ----- dice
  Object* ItemCounter() override;
  void ShowArrived(int count) override;

 private:
  void ShowBoard(Object& panel);
  void CloseBoard();
  void ShowDoubleDay();

  Ref<EasterActivityPanel> easterActivityPanel;  // while it is open
};

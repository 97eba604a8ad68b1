// The hat trick on the map: the way to its theatre, and its two seasons of a week each. The rules are in rules/, what
// the player sees in panels/.
#pragma once

#include <string>

#include "activities/levelicons/MapConflictActivity.h"

class HatTrickMainPanel;

class HatTrickActivity : public MapConflictActivity<HatTrickActivity> {
 public:
  static constexpr const char* kName = "hattrick";

  // ----- its life
  void Init(DateTime start, DateTime end) override;
  void AfterWelcome() override;
  DateTime SeasonEnd() const;
  DateTime ActivityEndTime() override { return SeasonEnd(); }
  bool HasMoreToDo() override;  // nothing for who has climbed the whole ladder

  // ----- its panels
  void Open() override;
  void ShowOverPage(const std::string& name, AfterCreate afterCreate);
  void OpenSources();
  void OpenHatTrickShopPanel();

  // ----- hats
  Object* ItemCounter() override;
  void ShowArrived(int count) override;

 private:
  void TurnSeason();
  Routine GoIntoSecondSeason();
  void AnnounceSeason();

  Ref<HatTrickMainPanel> mainPanel;  // while it is open
};

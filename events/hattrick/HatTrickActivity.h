// The hat trick on the map: the way to its theatre, and its two seasons of a week each. The rules are in rules/, what
// the player sees in panels/.
#pragma once

#include <string>

#include "activities/page/CollectingEvent.h"

class HatTrickActivity : public BaseActivity<HatTrickActivity, CollectingEvent> {
 public:
  static constexpr const char* kName = "hattrick";

  // ----- its life
  void Init(DateTime start, DateTime end) override;
  void AfterWelcome() override;
  DateTime SeasonEnd() const;
  DateTime ActivityEndTime() override { return SeasonEnd(); }

  // ----- its panels
  ActivityTabLook GetTabLook() override;
  int CountOnButton() override { return HasMoreToDo() ? CollectingEvent::CountOnButton() : 0; }
  void Open() override;
  void ShowOverPage(const std::string& name, AfterCreate afterCreate);
  void OpenSources();

 private:
  void TurnSeason();
  Routine GoIntoSecondSeason();
  void AnnounceSeason();
};

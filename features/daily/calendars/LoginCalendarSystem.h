// The login calendars on the map. They pay the day's login prize until the player is far enough for the cards: a new
// account's first days bring unlimited lives, later ones a week of small gifts. The day's first map opens the calendar,
// and its button stays until the prize is claimed. What the new account's calendar has shown it pays, whatever the
// level.
#pragma once

#include "activities/frame/PermanentActivity.h"

class LoginCalendarSystem : public PermanentActivity {
 public:
  static constexpr const char* kName = "LoginCalendar";

  bool IsInActivity() override;
  void InitActivity() override;

 private:
  void Open();
  PanelRequest Calendar();
  static bool IsNewAccount();
  static const char* PanelOfToday();  // null: the day has no prize
};

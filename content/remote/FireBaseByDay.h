// Tells for how long players stay: on which day after their first one they still play.
#pragma once

class FireBaseByDay {
 public:
  static int DayNum();  // 1 on the day of the first login
  // At each level's start. Only the days 2 to 7 are reported, each once.
  static void RecordPlayerDay();
};

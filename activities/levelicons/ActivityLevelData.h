// The levels that carry an event's icon: those of a player who has won them all, or levels that are won already. They
// are drawn at random, by a pattern of counts per chapter whose last value repeats: {0, 0, 0, 3} is three in each
// chapter from the fourth on.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/time/DateTime.h"

struct ActivityLevelData {
  using Pattern = std::vector<int>;
  struct Icon {
    int level = 0;
    bool isUsed = false;
    FIELDS(Icon, level, isUsed)
  };

  std::vector<Icon> icons;  // by level; an icon's place here is its flag
  DateTime drawnOn;         // of those that are drawn each day
  FIELDS(ActivityLevelData, icons, drawnOn)

  // The event's saved record. Its icons are drawn anew, and saved, when they don't fit pattern and map or are used up.
  static ActivityLevelData Load(const std::string& activityName, const Pattern& pattern, bool forceNew = false);
  // Among the levels that are won at the day's first call. They hold until the next day, used up or not.
  static ActivityLevelData LoadOfToday(const std::string& activityName, const Pattern& pattern);
  void Save(const std::string& activityName) const;
  static bool TakeOut(const std::string& activityName, int level);  // of the saved record; false: there was none

  int IfContainLevel(int level) const;  // the flag of its unused icon, or -1
  bool TakeOutLevelNum(int flag);       // false when there is no such unused icon
  int GetNextActivityLevel() const;     // the lowest with an unused icon; 0 when there is none
  bool IsUseUp() const { return GetNextActivityLevel() == 0; }

 private:
  bool Fits(const Pattern& pattern) const;
  void Draw(const Pattern& pattern, int lastLevel);
};

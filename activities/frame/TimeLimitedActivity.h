// The base of older events, which have no launch condition; the wheel's message to members is the last of them. Every
// map makes them; each sets its own days when it wakes, and calls EndActivity when it has nothing to do.
#pragma once

#include <climits>
#include <string>

#include "activities/frame/Activity.h"
#include "engine/time/DateTime.h"
#include "foundation/data/PlayerPrefLink.h"

class ActivityLevelMapModule;
enum class TotalItemType : int;

class TimeLimitedActivity : public Activity {
 public:
  int levelLimit = INT_MAX;
  std::vector<int> eachLevelIcons;  // how many levels of each chapter carry its icon; the last count repeats
  FIELDS_ON(Activity, levelLimit, eachLevelIcons)

  DateTime startTime, endTime = DateTime::MaxValue();

  virtual void Init(const std::string& name, DateTime start, DateTime end);
  virtual void EndActivity();

  bool CheckIfInTime() const;  // strictly between
  void CheckUpdateReward();

  // Nothing in the game calls these.

  // The remote dates of that name, where there are any.
  virtual void InitFirebaseControlActivity(const std::string& name, DateTime defaultStart, DateTime defaultEnd);
  // For an event that comes back. It stays out of time before its start, and for an end before the last one; a later
  // end begins afresh, with `reset`.
  virtual void InitFirebaseControlBackActivity(const std::string& name, DateTime start, DateTime end,
                                               PlayerPrefLink<DateTime> lastEnd, const Action& reset);
  bool LevelLimitedAvailable() const;  // the player is above the limit
  DateTime GetPersonalActivityPostponeTime(int days);
  // Its icons on the map, which follow the chapter that is shown, and their saved record.
  ActivityLevelMapModule& LoadLevelIconData(TotalItemType item, bool forceNew = false);
  int TryGetFlagFromChapter();  // takes the icon of the level that was just played; -1 when that has none
  bool QuickOpenLinkedMountUI(Ref<Object>& holder, const std::string& name);  // makes it if need be, and shows it
  DateTime GetPersonalStartTime(bool midnight);                               // the first time that this was asked

 private:
  PlayerPrefLink<DateTime> PersonalStart() const { return PlayerPrefLink<DateTime>(activityName + "StartTime"); }
};

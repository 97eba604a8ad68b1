// When a timed event runs. It stands beside the event's component on the root of its template:
//
//   "TimeLaunchCondition": {"basicLevelLimited": 34, "remoteSwitch": "IfActiveTreasureDigActivity"}
//
// The remote values <name>_ActivityStartTime, _ActivityEndTime, _ActivityDuration and _ActivityLevelLimited replace
// what the template says.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "activities/frame/ActivityRun.h"
#include "engine/core/Enum.h"
#include "engine/objects/Component.h"
#include "foundation/data/SimpleDateTime.h"

ENUM(ActivityState, NONE, ACTIVE, REMAIN, LEVEL_LIMITED, REMOTE_BAN, TIME_OUT, TIME_BEFORE, CONFILICT, TIME_AFTER,
     EXTRA_END, NEW_PROTECT, ASSET_PACK_LOST)

// For an event that may be over early. It is asked of the template, which never wakes: answer from saved values.
class IActivityExtraEnd {
 public:
  virtual ~IActivityExtraEnd() = default;
  virtual bool CheckExtraEndCondition() = 0;
};

// Of an event without dates.
class BaseLaunchCondition : public Component {
 public:
  int basicLevelLimited = 0;       // it runs from this "NowLevel" on
  std::string remoteSwitch;        // the key of a remote value that must be on
  int durationDays = 0;            // from the player's first sight of it; 0: no limit
  int protectDays = 0;             // a player is left alone for so many days after his first login
  bool needAssetPack = false;      // it waits for its bundle, and starts when that has come
  bool staysOnceWelcomed = false;  // nothing stops it after its welcome
  // It gives way to these. Of two that name each other the one that has begun goes on, or else the first registered.
  std::vector<std::string> conflicts;
  FIELDS(BaseLaunchCondition, basicLevelLimited, remoteSwitch, durationDays, protectDays, needAssetPack,
         staysOnceWelcomed, conflicts)

  struct Verdict {
    ActivityState nowState = ActivityState::NONE;
    ActivityWindow window{};  // when it is ACTIVE
  };

  // That of a registered event; null when it has none. Its template stays loaded.
  static const BaseLaunchCondition* Of(const std::string& event);

  const std::string& activityName() const;
  int UnlockLevel() const;

  // To be asked in this order: by what an old run has saved, the player would have finished the new one too.
  Verdict Judge() const;        // by its days, the player's level, and its bundle
  bool HasRunToSettle() const;  // that run is past its end
  bool IsFinished() const;
  bool GivesWay() const;  // to one of those that run

  // The console's ways round all this. They count only where it was opened.
  void StartAt(DateTime firstDay) const;  // a new run, as long as the event's own
  static std::vector<std::string> ActiveForceList();

 protected:
  virtual std::optional<ActivityWindow> Window() const { return ActivityWindow{}; }  // none: its days aren't known

 private:
  ActivityState StateOfDays(const std::optional<ActivityWindow>& window) const;
  ActivityState StateOfPlayer(const ActivityWindow& window) const;
  bool IsKept() const;  // whatever the rules say
  bool GivesWayTo(const std::string& other) const;
  std::optional<ActivityWindow> WindowByHand() const;
  ActivityWindow WindowFrom(DateTime firstDay) const;
};

// Of an event with days of its own. Where neither the template nor a remote value gives both, it doesn't run.
class TimeLaunchCondition : public BaseLaunchCondition {
 public:
  SimpleDateTime startTime, endTime;  // the first and the last day
  FIELDS_ON(BaseLaunchCondition, startTime, endTime)

 protected:
  std::optional<ActivityWindow> Window() const override;
};

ENUM(Weekday, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)

// Of an event that comes every week. Where days are given, those count in place of the weekdays.
//
//   "WeekdayLaunchCondition": {"basicLevelLimited": 60, "firstWeekday": "Friday", "weekdays": 4}
class WeekdayLaunchCondition : public TimeLaunchCondition {
 public:
  Weekday firstWeekday = Weekday::Saturday;
  int weekdays = 2;  // how many, with the first
  FIELDS_ON(TimeLaunchCondition, firstWeekday, weekdays)

 protected:
  std::optional<ActivityWindow> Window() const override;
};

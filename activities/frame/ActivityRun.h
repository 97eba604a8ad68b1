// What the frame saves of an event: the run that this player last began, and the marks that belong to it.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Fields.h"
#include "engine/time/DateTime.h"

// From the first day's midnight to the last day's last second. Without dates it holds at all times.
struct ActivityWindow {
  DateTime start, end{};

  static ActivityWindow OfDays(DateTime firstDay, DateTime lastDay);
  // That of the remote values <name>_ActivityStartTime and _ActivityEndTime, or else those days; none without both.
  static std::optional<ActivityWindow> Remote(const std::string& name, DateTime firstDay = {}, DateTime lastDay = {});
  static bool IsNowIn(const std::string& name);  // that remote window
  // A part of this one, by its days: the first is 1.
  ActivityWindow Days(int first, int last) const { return OfDays(start.AddDays(first - 1), start.AddDays(last - 1)); }
  bool IsDated() const { return end != DateTime::MinValue(); }
  bool IsOver(DateTime now) const { return IsDated() && now > end; }
  bool Holds(DateTime now) const { return now >= start && !IsOver(now); }
};

struct ActivityRun {
  static constexpr int kRunning = 1, kSettled = 2;

  DateTime start, end;  // the end follows the window when that is moved; the start stays
  int state = kRunning;
  DateTime joined;         // when the player first saw it
  DateTime reminded;       // when a popup last called him back
  bool hasPlayed = false;  // he has opened its page, or won its item
  FIELDS(ActivityRun, start, end, state, joined, reminded, hasPlayed)

  static std::optional<ActivityRun> Load(const std::string& event);
  static bool IsNew(const std::string& event, const ActivityWindow& window);  // entering it would begin another run
  static void Enter(const std::string& event, const ActivityWindow& window);
  static void Change(const std::string& event, const std::function<void(ActivityRun& run)>& change);
  // Both also delete the event's `saves` (Activities.h), and take its tasks from their engines.
  static void Settle(const std::string& event);
  static void Forget(const std::string& event);  // with its marks

  // What the frame itself saves of a run.
  static std::string BeginningKey(const std::string& event) { return "ActivityPeriod_" + event; }
  static std::string WelcomeKey(const std::string& event) { return "IsGetUpdateReward_" + event; }
  static std::string CollectionKey(const std::string& event) { return event + "DataCollection"; }
  static std::string LevelIconsKey(const std::string& event) { return event + "LevelIconData"; }

  ActivityWindow Window() const { return {start, end}; }
};

// What the frame saves of an event: the run that this player last began, and the marks that belong to it.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Fields.h"
#include "engine/time/DateTime.h"

// From the first day's midnight to the last day's last second. Without dates it holds at all times.
struct ActivityWindow {
  DateTime start, end;

  static ActivityWindow OfDays(DateTime firstDay, DateTime lastDay);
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
  static void Settle(const std::string& event);
  static void Forget(const std::string& event);  // with its marks

  // Marks, which are 1 once it has happened in this run.
  static std::string WelcomeKey(const std::string& event) { return "IsGetUpdateReward_" + event; }
  static std::string CollectionKey(const std::string& event) { return event + "DataCollection"; }

  ActivityWindow Window() const { return {start, end}; }
};

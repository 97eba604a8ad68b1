// A run over seven steps. Each is a level drawn from four, and three lives are for all of them. Who has lost those, or
// has won all seven, waits four hours for the next run, or pays for it. Two events play it under names of their own.
#pragma once

#include <string>
#include <vector>

#include "engine/time/DateTime.h"
#include "events/paths/core/LevelPath.h"

class StepRun {
 public:
  static constexpr int kSteps = 7, kLives = 3, kRestartCost = 1000;

  // What tells the two events apart.
  struct Names {
    std::string event;           // its activityName
    std::string keys;            // what its saved values begin with
    std::string modular;         // its levels' name for the analytics
    std::string guide;           // the term that tells how it is played
    bool paysCoins = true;       // the win of a level
    bool opensByItself = false;  // the page goes on to the next step also for a tap
  };

  explicit StepRun(Names names);
  static const StepRun& Of(const std::string& event);
  static void CountLevel(const PlayMode::Level& level, PlayMode::End end);  // for PlayMode::ended

  const Names names;
  const LevelPath path;

  int Life() const;
  bool IsOpen() const { return Life() > 0 && !path.IsComplete(); }
  bool IsTimeDown() const;  // the next run has to wait
  bool CanPlay() const { return IsOpen() || !IsTimeDown(); }
  DateTime TimeDown() const;

  void Begin() const;  // with all lives, at the first step, with new levels
  PlayMode::Level NextLevel() const;
  // The prize, if it is due, and the wait after it. False if it isn't.
  bool GivePrize(RewardLook look = {}) const;
  static ItemPackage Prize();

 private:
  std::string LifeKey() const { return names.keys + "_LIFE"; }
  std::string TimeKey() const { return names.keys + "_TIMEDOWN"; }
  std::string LevelKey(int step) const;
  void Wait() const;
};

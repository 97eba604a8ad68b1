// The football league on the map. The player cheers for one of 32 teams, whose standings are simulated; what he scores
// himself in levels he only keeps. Who has cheered for the champion shares its prize.
#pragma once

#include "activities/frame/ActivityRun.h"
#include "activities/levelicons/MapConflictActivity.h"

class WorldCupActivity : public MapConflictActivity<WorldCupActivity> {
 public:
  static constexpr const char* kName = "WorldCup";
  static void AddProducts();

  void Init(DateTime start, DateTime end) override;
  void Open() override;  // the league, or first the choice of a team
  void Join(int teamId);
  void OpenShop(Action closed);
  void ActivityShutDown() override;
  ActivityWindow Days() const { return {startTime, endTime}; }

  // ----- footballs, for who has a team
  int ItemsOfWin(const PlayMode::Level& level) override;
  int CountOnButton() override { return 0; }  // they wait for nothing

 private:
  void ShowPrize();
};

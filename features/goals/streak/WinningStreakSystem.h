// Wins in a row on the newest level: the next one begins with more moves and with elves. A loss there ends the streak.
// Between its days the streak rests: no level changes it, and it goes on where it stood.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "activities/frame/LaunchCondition.h"

class WinningStreakMenuPlaySwitch;

class WinningStreakSystem : public BaseActivity<WinningStreakSystem>, public IActivityExtraEnd {
 public:
  static constexpr const char* kName = "WinningStreak";

  int levelLimit = 0;  // it works above this level
  FIELDS_ON(BaseActivity, levelLimit)

  static int GetWinningStreakCount();
  static int WinsAtStake();  // in the level that is played
  bool CheckLevelActive() const;
  void CheckActiveGameReward();  // a level starts
  void ShowProgressPanel();      // in place of the panel before a level

  void Init(DateTime start, DateTime end) override;
  void ActivityShutDown() override;        // tells who has wins that they are kept
  bool CheckExtraEndCondition() override;  // he has won all levels: there is no newest one
  PanelRequest RequestForPage() override;

 private:
  void ShowOnMenuPlay();
  Ref<WinningStreakMenuPlaySwitch> menuPlaySwitch;
};

// Wins in a row on the newest level: the next one begins with more moves and with elves. A loss there ends the streak.
#pragma once

#include "activities/frame/BaseActivity.h"

class WinningStreakMenuPlaySwitch;

class WinningStreakSystem : public BaseActivity<WinningStreakSystem> {
 public:
  static constexpr int kLongest = 5;

  int levelLimit = 0;  // it works above this level
  FIELDS_ON(BaseActivity, levelLimit)

  static int GetWinningStreakCount();
  bool CheckLevelActive() const;
  void CheckActiveGameReward();  // a level starts
  void ShowProgressPanel();

  void Init(DateTime start, DateTime end) override;

 private:
  void ShowOnMenuPlay();
  Ref<WinningStreakMenuPlaySwitch> menuPlaySwitch;
};

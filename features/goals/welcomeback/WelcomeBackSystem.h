// Who comes back after some days away gets a series of seven gifts, one on each day on which he visits.
#pragma once

#include "activities/frame/BaseActivity.h"

class WelcomeBackSystem : public BaseActivity<WelcomeBackSystem> {
 public:
  static constexpr int kGifts = 7;  // as the saved state: no series runs

  // interval: the days since the last visit; 0 on every map of a day but its first.
  void CheckIfActivePackage(int interval);
  static void NowStateAdd();  // the gift that was due is claimed
  static void RecordData(int rewardNum);

  void Init(DateTime start, DateTime end) override;

  // Nothing in the game calls these.
  void ShowActivePackage() { InstantiateTargetMountUI("WelcomeBackPanel"); }
};

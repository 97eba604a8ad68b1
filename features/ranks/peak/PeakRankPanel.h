// The page of the peak rank.
#pragma once

#include "features/ranks/panels/RankPanel.h"

class PeakRankPanel : public RankPanel {
  std::vector<RankEntry> LoadGroup() override;
  void RenewRobots() override;
  RankEntry OwnEntry() override;
  ItemPackage RewardOf(int rank) override;
  std::optional<DateTime> TermEnd() override;
  PlayerPrefLink<DateTime>& SyncGroupDateTime() override;
  bool& IsPlayAnim() override;
  void Play() override;
  void Fetch() override;
  void Claim(int rank, bool isHaveReward) override;
  void LogUnreadEnd(int rank) override;
};

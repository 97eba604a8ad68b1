// The win screen of a peak level: its cup, and what it has paid an event.
#pragma once

#include "foundation/plain/ItemPackage.h"
#include "level/road/results/ModeWinPanel.h"

class CommonMenuWin;
class Skeleton;

class PeakRankMenuWinPanel : public ModeWinPanel {
 public:
  Ref<Object> RewardParent;  // its first child is an ItemSlot
  Ref<Object> firstPassEffect;
  Ref<Skeleton> firstPassMedal;
  Ref<CommonMenuWin> commonMenuWin;
  FIELDS_ON(ModeWinPanel, RewardParent, firstPassEffect, firstPassMedal, commonMenuWin)

  void Init() override;
  void SetReward(TotalItemType type, int num) { package.AddItem(type, num); }
  int PeakCupNum() const { return std::max(1, package.GetItemNum(TotalItemType::PeakCup)); }

 private:
  void ShowReward();
  Routine ShowMedal();

  ItemPackage package;
};

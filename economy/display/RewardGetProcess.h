// A display without the panel, for a feature that has shown the reward on a screen of its own: the items stand loose
// on the shop's canvas and fly when it is started. Whatever happens, it is over 20 s after that.
#pragma once

#include "economy/display/RewardFlights.h"

class BasicRewardPanel;

class RewardGetProcess : public RewardFlights {
 public:
  static RewardGetProcess& Create(const ItemPackage& reward, Action completeAction);

  void SetItemConnect(const ItemObjects& outsideDic);  // takes the caller's over, where they are on the screen
  void StartGetAnim(double timeDelay);

  void Frame() override { UpdateCountDown(); }

  // Nothing in the game calls these.
  void SetRewardPanelAbove();  // a claim button that starts it, if the shop has such a screen
  void ShowItemsOnUI();        // unless it has objects already

 private:
  void UpdateCountDown();
  void FlyItemsAllComplete() override;
  bool TakesFlightOver(TotalItemType type, int num) override;
  std::function<void(TotalItemType)> TriggerOf(TotalItemType type) override;

  Action completeAction;
  Ref<BasicRewardPanel> rewardPanel;
  bool isPlay = false, hasCompleted = false;
  double autoDestoryTime = 20;
};

// Labour Day on the map: fifteen tasks in a row, of which five bring a hammer, and a village that they build. Hard
// levels count three times, heroic ones five times, and four of its days double.
#pragma once

#include "activities/tasks/ChainEvent.h"

class LabourDayGamePanelManager;

class LabourDaySystem : public ChainEvent<LabourDaySystem> {
 public:
  static constexpr const char* kName = "LabourDay";

  static void AddProducts();  // an order needs no running event

  void Init(DateTime start, DateTime end) override;
  void AfterWelcome() override;
  float Factor() override;
  ItemPackage ClaimLeft() override;
  int CountOnButton() override;
  bool HasMoreToDo() override { return ChainEvent::HasMoreToDo() || CheckHaveAvailableHammer(); }
  void Open() override;
  Object* ItemCounter() override;  // the hammer that was earned last

  bool CheckHaveAvailableHammer();
  void ShowFinalRewardTipPanel();
  void OpenLabourDayShopPanel();

 private:
  void PopUp();

  Ref<LabourDayGamePanelManager> labourDayGamePanel;  // while it is open
};

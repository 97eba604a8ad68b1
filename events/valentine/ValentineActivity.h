// Valentine on the map: nine tasks in a row fill a box with chocolates. Any level that is played counts for them, also
// one that was won before; and the full box brings a last prize.
#pragma once

#include "activities/tasks/ChainEvent.h"

class ValentineActivity : public ChainEvent<ValentineActivity> {
 public:
  static constexpr const char* kName = "Valentine";

  static void AddProducts();  // an order needs no running event

  void Init(DateTime start, DateTime end) override;
  ItemPackage ClaimLeft() override;
  void CheckDataCollection(Action action) override;
  void Open() override;

  // The place of the present task, or of the one whose rewards are claimed: so many chocolates lie in the box.
  int GetNowTaskState(bool pre) const;

  void GetFinalReward(bool autoPop);              // for the full box, once
  void ShowFinalReward(Action closed = nullptr);  // what it will be
  void OnPopupShop();

 private:
  void SendLetter();
  void AutoPopupShop();
};

// What the tasks and the tree are alike in: a chain of tasks whose every prize hangs an ornament, on the same page, and
// whose last prize brings a free spin of the wheel.
#pragma once

#include "activities/tasks/ChainEvent.h"

class OrnamentActivity : public TaskChainActivity {
 public:
  std::string spinKey;   // saved: 1 while the free spin waits
  std::string guideKey;  // saved: how many of the page's hints he has seen
  FIELDS_ON(TaskChainActivity, spinKey, guideKey)

  void Open() override;
  bool WantsPage(bool isBack) override { return isBack || chain.needPlayFullFill(); }  // an ornament waits there
  PanelRequest RequestForPage() override;
  ItemPackage ClaimLeft() override;
  int CountOnButton() override { return HasSpin() ? 1 : TaskChainActivity::CountOnButton(); }

  // ----- the free spin
  bool HasSpin() const;
  virtual void NoteClaimed();  // in the save of each prize: the last one brings it
  virtual void OpenWheel(Action closed) = 0;

  // ----- what makes all count double, where such a thing is sold
  virtual bool SellsDouble() const { return false; }
  virtual void OfferDouble(Action /*closed*/) {}
};

template <class T>
class OrnamentEvent : public BaseActivity<T, OrnamentActivity> {};

// Small parts of the shovel sale. What it offers: rules/DigSale.h.
#pragma once

#include "ui/kit/timers/CountDownBar.h"

// On a sale's button, which goes when the sale is over.
class TreasureCountDownTimer : public Component, public ICountDownAttach {
 public:
  Ref<CountDownBar> countDown;
  FIELDS(TreasureCountDownTimer, countDown)

  void Init(DateTime targetTime);
  void CountDownOver() override { object->SetActive(false); }
};

// A tip beside a sale, which only closes.
class AnniversaryTreasureSaleManager : public Component {
 public:
  METHODS(AnniversaryTreasureSaleManager, CloseSaleTip)
  void CloseSaleTip() { object->SetActive(false); }
};

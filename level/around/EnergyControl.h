// The button that fills the energy lamp for an advert.
#pragma once

#include "foundation/runtime/Singletons.h"
#include "level/around/LevelAdvertButton.h"

class EnergyControlModel : public ContinueAdvertModel, public SingleTon<EnergyControlModel> {
 public:
  bool IfShowGetEnergy = false;  // it is still on offer in this level
};

class EnergyControl : public LevelAdvertButton {
 public:
  static Single<EnergyControl> Instance() { return *instance; }
  void CheckCanShow();  // at each new turn
  void CheckCanShowInStart(double delayTime);
  void NotAvailab();  // pale, while the lamp can take nothing

  void AdsComplete() override;
  void OnEnable() override;
  void Frame() override;

 private:
  enum class Offer { NotAvailable, Show, Hide };
  Offer IfShowEnergy();
  void ShowAdvert() override;

  int count = 1;  // of the checks in this level
  static inline Static<Ref<EnergyControl>> instance;
};

// The energy lamp beside the launcher: popped bubbles fill it, and a full one becomes an energy bubble.
#pragma once

#include "board/ItemColor.h"
#include "foundation/runtime/Singletons.h"

class EnergySupple : public ComponentSingleton<EnergySupple> {
 public:
  float energyPercent = 0;                             // 100 or more: full
  float temp = 0;                                      // earned, still to be taken to the lamp
  float totalAddEnergyPercent = 0;                     // earned, not yet in the lamp
  bool isEnergyBallFly = false;                        // the energy bubble is on its way to the launcher
  bool isGuide = false;                                // its lesson is on screen
  ItemColor eliminatiedBallColor = ItemColor::random;  // of the bubble fed to it last
  Ref<Object> SuppleUI;                                // all of its display
  FIELDS(EnergySupple, SuppleUI)

  bool IsShown() const { return SuppleUI && SuppleUI->Active(); }
  void AddEnergy(float percent);
  // Into the lamp: `count`, which a flight brings, or with `outside` off all that waits.
  void Apply(bool outside, float count);
  void Reset() { energyPercent = 0; }
  void ShowTipsImg(bool) {}
  void ShowHandTip(bool) {}
};

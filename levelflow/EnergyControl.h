// The button that fills the energy lamp for an advert.
#pragma once

#include "levelflow/FadingHud.h"

class EnergyControl : public FadingHud<EnergyControl> {
 public:
  void CheckCanShow() {}  // there are no adverts that could pay for it
};

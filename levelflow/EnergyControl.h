// The button that fills the energy lamp for an advert.
#pragma once

#include "levelflow/FadingHud.h"

class EnergyControl : public FadingHud<EnergyControl> {};

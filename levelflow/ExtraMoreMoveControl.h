// The button that gives more moves for an advert.
#pragma once

#include "levelflow/FadingHud.h"

class ExtraMoreMoveControl : public FadingHud<ExtraMoreMoveControl> {
 public:
  void CheckCanShow() {}  // there are no adverts that could pay for it
};

// The guide of the first level: a word from the character, then how to shoot.
#pragma once

#include "engine/objects/Object.h"

class ShootGuideManager : public Component {
 public:
  OptionalRef<Object> tipPanel, talkTipPanel, bgImg;
  FIELDS(ShootGuideManager, tipPanel, talkTipPanel, bgImg)
  METHODS(ShootGuideManager, ShowTipPanel)

  void ShowTipPanel() {
    SetActive(tipPanel, true);
    SetActive(talkTipPanel, false);
    SetActive(bgImg, true);
  }
};

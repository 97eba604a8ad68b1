// The level's goal and its score.
#pragma once

#include "levelflow/FadingHud.h"

class MenuTargetManager : public FadingHud<MenuTargetManager> {
 public:
  int tempNum = 0;         // rescued creatures that are still on their way here
  Ref<Object> m_particle;  // where they fly to

  void DragonIconBright() {}
};

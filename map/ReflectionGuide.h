// The lesson on shooting over the walls. While it guides, its own finger aims in place of the player's.
#pragma once

#include "foundation/runtime/Singletons.h"

class ReflectionGuide : public ComponentSingleton<ReflectionGuide> {
 public:
  bool IsGuiding = false;
  bool IsTouch = false;  // the player has touched the screen
  Vec3 CurrentGuidePos;
};

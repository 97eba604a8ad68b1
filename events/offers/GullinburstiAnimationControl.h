// The golden boar's farewell at a level's end. Who waits for it goes on when it is over, or when the player skips it.
#pragma once

#include <functional>

#include "engine/objects/Component.h"

class GullinburstiAnimationControl : public Component {
 public:
  virtual Routine GullinburstiShowOut(bool isCanSkip, std::function<void()> skipAction) = 0;
};

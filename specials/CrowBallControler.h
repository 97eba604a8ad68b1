// The crow on a bubble: it carries the bubble away when that is freed.
#pragma once

#include "engine/objects/Object.h"

class CrowBallControler : public Component {
 public:
  virtual void ShowCrowFly() = 0;
};

// Shows one thing before a day of the game clock and another from that day on. Looks at the clock when it is enabled.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/data/SimpleDateTime.h"

class ObjectTimeSwitch : public Component {
 public:
  Ref<Object> afterTarget, beforeTarget;
  SimpleDateTime targetTime;
  FIELDS(ObjectTimeSwitch, afterTarget, beforeTarget, targetTime)

  void OnEnable() override;
};

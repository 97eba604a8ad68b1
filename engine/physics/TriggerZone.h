// Tells which colliders come into the shapes beside it and leave them, looked at every fixed step.
#pragma once

#include <vector>

#include "engine/core/Signal.h"
#include "engine/physics/Physics.h"

class TriggerZone : public Component {
 public:
  int layers = Physics::kAllLayers;  // one bit each
  FIELDS(TriggerZone, layers)

  Signal<Collider&> entered, left;  // what is destroyed or switched off inside just goes

  void FixedStep() override;

 private:
  std::vector<Ref<Collider>> inside_;
};

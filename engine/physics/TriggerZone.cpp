/*
 * Compares, at each fixed step, what touches the object's enabled shapes with what touched them a
 * step before, and raises a signal for the differences.
 */
#include "engine/physics/TriggerZone.h"

#include <algorithm>

void TriggerZone::FixedStep() {
  std::vector<Ref<Collider>> now;
  for (Collider* shape : object->GetAll<Collider>()) {
    if (!shape->IsOn()) continue;
    for (Collider* other : Physics::Touching(*shape, layers)) {
      // Two shapes of the zone may touch the same collider, which must count once.
      if (other->object != object && std::find(now.begin(), now.end(), other) == now.end()) now.push_back(other);
    }
  }
  std::vector<Ref<Collider>> before = std::exchange(inside_, now);
  auto tell = [](Signal<Collider&>& signal, const std::vector<Ref<Collider>>& from,
                 const std::vector<Ref<Collider>>& without) {
    for (const Ref<Collider>& one : from) {
      if (one && one->IsOn() && std::find(without.begin(), without.end(), one) == without.end()) signal.Raise(*one);
    }
  };
  // With A and B before and B and C now, this tells that A left, then that C entered. Refs let a
  // listener destroy a collider that is still to be told of.
  tell(left, before, now);
  tell(entered, now, before);
}

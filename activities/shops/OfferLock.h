// Lies over what can't be taken yet: it rattles when the player tries, and springs open once he may.
#pragma once

#include <functional>

#include "engine/objects/Component.h"

class OfferLock : public Component {
 public:
  FIELDS(OfferLock)

  void Rattle(std::function<void()> done = nullptr);
  void SpringOpen(std::function<void()> done = nullptr);  // it is hidden then
};

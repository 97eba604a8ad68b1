// For late calls with an owner: the call as one that does nothing once the owner has gone. It may capture `this`.
#pragma once

#include <functional>
#include <utility>

#include "engine/core/Ref.h"

inline std::function<void()> WhileThere(const Referable* owner, std::function<void()> call) {
  return [bits = owner->Bits(), call = std::move(call)] {
    if (call && bits.Target()) call();
  };
}

// Runs a callback so that what it throws is logged and goes no further. An empty callback does nothing.
#pragma once

#include <functional>

#include "engine/core/Log.h"

class DelegateX {
 public:
  template <class Call, class... Arguments>
  static void InvokeSafely(const Call& action, Arguments&&... arguments) {
    if (!action) return;
    Guarded("a callback threw", [&] { action(std::forward<Arguments>(arguments)...); });
  }
  static std::function<void()> GetSafelyAction(std::function<void()> action) {
    return [action] { InvokeSafely(action); };
  }
};

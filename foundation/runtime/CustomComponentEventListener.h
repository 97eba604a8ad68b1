// Tells one listener when the object that it was first asked for is shown and hidden.
// Nothing in the game calls these.
#pragma once

#include <functional>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class CustomComponentEventListener : public Component {
 public:
  std::function<void(bool)> OnEnableCallBack;

  // The one that there is; only without one is it made, on this object.
  static CustomComponentEventListener& Get(Object& object) {
    if (!*customMonoEvent) customMonoEvent = Ref(object.Add<CustomComponentEventListener>());
    return **customMonoEvent;
  }

  void OnEnable() override { Tell(true); }
  void OnDisable() override { Tell(false); }

 private:
  void Tell(bool enabled) {
    if (OnEnableCallBack) OnEnableCallBack(enabled);
  }
  static inline Static<Ref<CustomComponentEventListener>> customMonoEvent;
};

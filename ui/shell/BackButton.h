// What the phone's back key presses while this is the last one enabled that no panel covers.
#pragma once

#include "engine/objects/Object.h"
#include "ui/shell/BackEvent.h"

class BackButtonManager;

class BackButton : public Component {
 public:
  OptionalRef<Object> targetClickObject;  // clicked, as a finger would
  BackEvent backEvent;                    // without one
  FIELDS(BackButton, targetClickObject, backEvent)

  void ActiveBack();
  bool IsCovered() const;  // something else lies over what it clicks
  void OnEnable() override;
  void OnDisable() override;

 private:
  Ref<BackButtonManager> registeredAt;
};

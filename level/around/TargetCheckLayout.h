// Gives parts of a panel other heights as soon as one of its objects is gone.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class UIRect;

class TargetCheckLayout : public Component {
 public:
  std::vector<Ref<UIRect>> rectUI;
  std::vector<double> replaceHeight;  // of each
  OptionalRef<Object> checkTarget;
  FIELDS(TargetCheckLayout, rectUI, replaceHeight, checkTarget)

  void ActiveOnce();

  void OnEnable() override { ActiveOnce(); }
  void Frame() override { ActiveOnce(); }
};

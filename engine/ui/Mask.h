// Shows what is below its object only inside its rectangle; fingers don't reach what it hides either.
#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/ui/UIRect.h"

class Mask : public Component, public DrawScope {
 public:
  bool onlySides = false;  // what lies above and below it is seen
  FIELDS(Mask, onlySides)
  void Apply(DrawState& state) const override {
    Rect area = object->GetOrAdd<UIRect>().WorldRect();
    state.AddMask(onlySides ? Rect{area.x, area.y - area.height, area.width, 3 * area.height} : area);
  }
};

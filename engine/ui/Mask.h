// Shows what is below its object only inside its rectangle; fingers don't reach what it hides either.
#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/ui/UIRect.h"

class Mask : public Component, public DrawScope {
 public:
  FIELDS(Mask)
  void Apply(DrawState& state) const override { state.AddMask(object->GetOrAdd<UIRect>().WorldRect()); }
};

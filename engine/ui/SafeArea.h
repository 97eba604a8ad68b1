// Keeps its rectangle within the part of the screen without notches and rounded corners. For an object right below a
// riding canvas.
#pragma once

#include "engine/ui/UIRect.h"

class SafeArea : public Component {
 public:
  bool reachesOut = false;  // for a backdrop right below such a rectangle: it covers the whole screen again
  FIELDS(SafeArea, reachesOut)

  void OnEnable() override;
  void Apply();
};

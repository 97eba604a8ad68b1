// Keeps its rectangle within the part of the screen without notches and rounded corners. For an object right below a
// riding canvas.
#pragma once

#include "engine/ui/UIRect.h"

class SafeArea : public Component {
 public:
  FIELDS(SafeArea)
  void OnEnable() override;
  void Apply();
};

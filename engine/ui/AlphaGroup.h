// Fades everything at and below its object together, and can make it deaf to fingers.
#pragma once

#include "engine/core/Tinted.h"
#include "engine/draw/DrawScope.h"
#include "engine/objects/Component.h"

class AlphaGroup : public Component, public DrawScope, public Tinted {
 public:
  float alpha = 1;
  bool interactive = true;      // buttons and the like below can be used
  bool receivesTouches = true;  // else fingers go through to what lies behind
  bool standsAlone = false;     // groups above don't count for it
  FIELDS(AlphaGroup, alpha, interactive, receivesTouches, standsAlone)

  Color Tint() const override { return {1, 1, 1, alpha}; }
  void SetTint(Color tint) override { alpha = tint.a; }
  void Apply(DrawState& state) const override { state.alpha = (standsAlone ? 1 : state.alpha) * alpha; }

  // What the groups above an object allow.
  static bool AllowsUse(const Object* object);
  static bool AllowsTouches(const Object* object);
};

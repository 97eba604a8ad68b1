// The shapes that line casts, circles and trigger zones find. They count while enabled on an active object, where the
// object is at the moment of the call; they scale with it but don't turn.
#pragma once

#include "engine/core/Math.h"
#include "engine/core/Signal.h"
#include "engine/objects/Component.h"

class Collider : public Component {
 public:
  Vec2 offset;             // of its middle, in the object's own units
  bool isTrigger = false;  // tells what comes into it and leaves it
  FIELDS(Collider, offset, isTrigger)

  Vec2 Center() const;                // in the world
  virtual Rect LocalBox() const = 0;  // around it, in the object's own units
  Rect WorldBox() const;
  void SetOffset(Vec2 offset);

  // Of a trigger, looked at every fixed step: another collider that isn't one.
  Signal<Collider&> entered, left;

  void OnEnable() override;
  void OnDisable() override;
};

class BoxCollider : public Collider {
 public:
  Vec2 size{1, 1};
  FIELDS_ON(Collider, size)

  Rect LocalBox() const override { return Rect::Around(offset, size); }
  void SetSize(Vec2 size);
};

class CircleCollider : public Collider {
 public:
  double radius = 0.5;
  FIELDS_ON(Collider, radius)

  Rect LocalBox() const override { return Rect::Around(offset, {2 * radius, 2 * radius}); }
  double WorldRadius() const;
  void SetRadius(double radius);
};

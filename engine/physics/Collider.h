// The shapes that line casts, circles and trigger zones find. They count while enabled on an active object, where the
// object is at the moment of the call; they grow with it but don't turn.
#pragma once

#include "engine/core/Math.h"
#include "engine/objects/Component.h"
#include "engine/objects/Object.h"

class Collider : public Component, public PlaceWatcher {
 public:
  Vec2 offset;  // of its middle, in the object's own units
  FIELDS(Collider, offset)

  void SetOffset(Vec2 offset);
  virtual Rect LocalBox() const = 0;  // around it, in the object's own units
  Rect WorldBox() const;
  virtual bool IsRound() const { return false; }

  void OnEnable() override;
  void OnDisable() override;
  void OnPlaceChanged() override;

 private:
  friend class ColliderIndex;
  int lowest_ = 0, highest_ = -1;  // the index's rows that know it
  bool stale_ = false;             // the index must look where it is
};

class BoxCollider : public Collider {
 public:
  Vec2 size{1, 1};
  FIELDS_ON(Collider, size)

  void SetSize(Vec2 size);
  Rect LocalBox() const override { return Rect::Around(offset, size); }
};

class CircleCollider : public Collider {
 public:
  double radius = 0.5;
  FIELDS_ON(Collider, radius)

  void SetRadius(double radius);
  Rect LocalBox() const override { return Rect::Around(offset, {2 * radius, 2 * radius}); }
  bool IsRound() const override { return true; }
};

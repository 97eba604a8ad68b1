/*
 * Keeps a collider's place known to ColliderIndex: enabling starts the watch on the object, each
 * move or change of shape marks it stale, and disabling takes it out.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/ColliderIndex.h"

Rect Collider::WorldBox() const {
  Rect local = LocalBox();
  const Affine& toWorld = object->ToWorld();
  // Measures the sides after the transform, so a turn alone leaves the size as it was: at scale 2
  // a box of 1 by 3 gives 2 by 6 at any angle.
  return Rect::Around(toWorld * local.Center(),
                      {toWorld.Direction({local.width, 0}).Length(), toWorld.Direction({0, local.height}).Length()});
}

void Collider::OnEnable() {
  object->placeWatchers.push_back(this);
  OnPlaceChanged();
}

void Collider::OnDisable() {
  std::erase(object->placeWatchers, this);
  ColliderIndex::Get().Remove(*this);
}

void Collider::OnPlaceChanged() {
  // The setters may run while it is off, when the index must not hold it.
  if (IsOn()) ColliderIndex::Get().MarkStale(*this);
}

void Collider::SetOffset(Vec2 value) {
  offset = value;
  OnPlaceChanged();
}

void BoxCollider::SetSize(Vec2 value) {
  size = value;
  OnPlaceChanged();
}

void CircleCollider::SetRadius(double value) {
  radius = value;
  OnPlaceChanged();
}

#include "engine/ui/UIRect.h"

#include "engine/core/Bounds.h"

namespace {
Vec2 Times(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
}  // namespace

UIRect::~UIRect() {
  if (object && object->placeObserver == this) object->placeObserver = nullptr;
}

UIRect* UIRect::Of(const Object* object) { return object ? dynamic_cast<UIRect*>(object->placeObserver) : nullptr; }

void UIRect::OnMade() {
  object->placeObserver = this;
  made_ = true;
  Refresh();
}

void UIRect::Refresh() {
  if (!made_) return;
  UpdateSize();
  UpdatePlace();
  for (Object* child : object->Children()) {
    if (UIRect* rect = Of(child)) rect->UpdatePlace();
  }
}

Vec2 UIRect::ParentSize() const {
  UIRect* parent = Of(object->Parent());
  return parent ? parent->size_ : Vec2{};
}

Vec2 UIRect::AnchorPoint() const {
  UIRect* parent = Of(object->Parent());
  if (!parent) return {};
  return Times(parent->size_, anchorMin + Times(anchorMax - anchorMin, pivot) - parent->pivot);
}

void UIRect::UpdateSize() {
  Vec2 size = Times(ParentSize(), anchorMax - anchorMin) + sizeDelta;
  if (size.x == size_.x && size.y == size_.y) return;
  size_ = size;
  for (Object* child : std::vector(object->Children())) {
    if (UIRect* rect = Of(child)) {
      rect->UpdateSize();
      rect->UpdatePlace();
    }
  }
  sizeChanged.Raise();
}

void UIRect::UpdatePlace() {
  if (!made_) return;
  Vec2 place = AnchorPoint() + anchoredPosition;
  Vec3 now = object->LocalPosition();
  if (place.x == now.x && place.y == now.y) return;
  placing_ = true;
  object->SetLocalPosition({place, now.z});
  placing_ = false;
}

void UIRect::OnLocalPositionSet() {
  if (!placing_) anchoredPosition = Vec2(object->LocalPosition()) - AnchorPoint();
}

void UIRect::OnParentChanged() { Refresh(); }

void UIRect::SetAnchoredPosition(Vec2 position) {
  anchoredPosition = position;
  UpdatePlace();
}

void UIRect::SetSizeDelta(Vec2 delta) {
  sizeDelta = delta;
  if (made_) UpdateSize();
}

void UIRect::SetSize(Vec2 size) { SetSizeDelta(size - Times(ParentSize(), anchorMax - anchorMin)); }

void UIRect::SetAnchors(Vec2 min, Vec2 max) {
  anchorMin = min;
  anchorMax = max;
  Refresh();
}

void UIRect::SetPivot(Vec2 to, bool keepPlace) {
  if (keepPlace) {
    Vec3 scale = object->LocalScale();
    double turn = object->LocalAngles().z * kPi / 180;
    Vec2 way = Times(Times(to - pivot, size_), {scale.x, scale.y});
    Vec2 turned{way.x * std::cos(turn) - way.y * std::sin(turn), way.x * std::sin(turn) + way.y * std::cos(turn)};
    // The anchors' own point moves with the pivot when they are apart.
    Vec2 before = AnchorPoint();
    pivot = to;
    anchoredPosition += turned - (AnchorPoint() - before);
  }
  pivot = to;
  Refresh();
}

void UIRect::SetOffsetMin(Vec2 offset) {
  Vec2 moved = offset - OffsetMin();
  anchoredPosition += Times(moved, Vec2{1, 1} - pivot);
  SetSizeDelta(sizeDelta - moved);
  UpdatePlace();
}

void UIRect::SetOffsetMax(Vec2 offset) {
  Vec2 moved = offset - OffsetMax();
  anchoredPosition += Times(moved, pivot);
  SetSizeDelta(sizeDelta + moved);
  UpdatePlace();
}

Rect UIRect::WorldRect() const {
  const Affine& world = object->ToWorld();
  Rect local = LocalRect();
  Vec2 corners[] = {world * Vec2{local.x, local.y}, world * Vec2{local.Right(), local.y},
                    world * Vec2{local.x, local.Top()}, world * Vec2{local.Right(), local.Top()}};
  return BoundsOf(corners);
}

bool UIRect::ContainsWorld(Vec2 point) const {
  const Affine& world = object->ToWorld();
  if (world.a * world.d == world.b * world.c) return false;
  return LocalRect().Contains(world.Inverse() * point);
}

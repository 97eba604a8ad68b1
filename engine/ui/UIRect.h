// The rectangle of an interface object, tied to its parent's rectangle by anchors. The object's place in the world and
// its rectangle are two views of one thing: whichever is set, the other follows at once. The object's own origin is its
// pivot, so that it turns and grows around it.
#pragma once

#include "engine/core/Signal.h"
#include "engine/objects/Object.h"

class UIRect : public Component, public PlaceObserver {
 public:
  // As templates have them; code changes them by the functions below. Anchors and pivot are parts of the rectangle from
  // its lower left corner: anchorMin (0, 0) and anchorMax (1, 1) stretch with the parent.
  Vec2 anchorMin{0.5, 0.5}, anchorMax{0.5, 0.5}, pivot{0.5, 0.5};
  Vec2 anchoredPosition;     // of the pivot, from the anchors
  Vec2 sizeDelta{100, 100};  // the size, or what it has more than the anchors span
  FIELDS(UIRect, anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta)

  ~UIRect() override;

  Vec2 Size() const { return size_; }
  double Width() const { return size_.x; }
  double Height() const { return size_.y; }
  // Around the pivot, in the object's own space.
  Rect LocalRect() const { return {-pivot.x * size_.x, -pivot.y * size_.y, size_.x, size_.y}; }
  // The box around it in the world.
  Rect WorldRect() const;
  bool ContainsWorld(Vec2 point) const;

  void SetAnchoredPosition(Vec2 position);
  void SetAnchoredX(double x) { SetAnchoredPosition({x, anchoredPosition.y}); }
  void SetAnchoredY(double y) { SetAnchoredPosition({anchoredPosition.x, y}); }
  void SetSizeDelta(Vec2 delta);
  // Whatever the anchors are.
  void SetSize(Vec2 size);
  void SetWidth(double width) { SetSize({width, size_.y}); }
  void SetHeight(double height) { SetSize({size_.x, height}); }
  // The rectangle keeps its position and size delta and moves with its anchors.
  void SetAnchors(Vec2 min, Vec2 max);
  // The rectangle stays where it is when `keepPlace` is set.
  void SetPivot(Vec2 pivot, bool keepPlace = false);
  // The distances of its corners from the anchors: positive is right and up.
  Vec2 OffsetMin() const { return anchoredPosition - Vec2{sizeDelta.x * pivot.x, sizeDelta.y * pivot.y}; }
  Vec2 OffsetMax() const { return OffsetMin() + sizeDelta; }
  void SetOffsetMin(Vec2 offset);
  void SetOffsetMax(Vec2 offset);

  // Raised after the size has changed, the children's included.
  Signal<> sizeChanged;

  // After fields were written directly.
  void Refresh();
  static UIRect* Of(const Object* object);  // null when it has none

  void OnMade() override;
  void OnLocalPositionSet() override;
  void OnParentChanged() override;

 private:
  Vec2 AnchorPoint() const;  // of the pivot, in the parent's space
  Vec2 ParentSize() const;
  void UpdateSize();
  void UpdatePlace();

  Vec2 size_;
  bool made_ = false;
  bool placing_ = false;
};

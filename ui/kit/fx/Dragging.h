// Items that a finger drags onto targets, and buttons that it presses by sliding over them.
#pragma once

#include "engine/core/Static.h"
#include "engine/ui/Pointers.h"

class Button;
class DragAbleItem;

// A component that items may be dropped on; its object must receive touches.
struct IDragOnAble {
  virtual ~IDragOnAble() = default;
  virtual bool CanDragOn(DragAbleItem& fromTarget) = 0;
  virtual bool DragOn(DragAbleItem& fromTarget) = 0;  // decides what becomes of the item
};

// One in a scene where things are dragged.
class DragManager : public Component {
 public:
  static inline Static<Ref<DragManager>> instance;

  OptionalRef<Object> draggingAboveParent;  // where an item is while it is dragged, to be drawn over everything
  FIELDS(DragManager, draggingAboveParent)

  Ref<DragAbleItem> dragTarget;

  // Drops it on the front-most target under the finger that takes it. False when none does.
  bool TryTriggerEvent();
  bool TryActiveDragEvent(Object& target);

  void Wake() override { instance = Ref(this); }
};

// Marks the plane in which the items below it are dragged; without one that is their canvas.
class DragScaleTarget : public Component {};

// Follows the finger, and goes back unless a target takes it. Nothing does when the system has taken the finger away.
class DragAbleItem : public Component,
                     public PointerEnterHandler,
                     public PointerExitHandler,
                     public PointerDownHandler,
                     public PointerUpHandler,
                     public DragHandler {
 public:
  OptionalRef<Object> canvas;
  FIELDS(DragAbleItem, canvas)

  bool dragging = false;

  virtual bool IsDragAble() { return true; }
  virtual void DragStart() {}
  virtual void DragEnd() {}

  void OnStart() override;
  void OnPointerEnter(const PointerEvent&) override { canDrag = true; }
  void OnPointerExit(const PointerEvent&) override { canDrag = false; }
  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;

 private:
  bool canDrag = false;  // a finger is over it
  Vec2 offset;           // from the finger, in the plane
  Vec3 startPosition;
  Ref<Object> originDragParent;
};

// Its button is clicked when a held finger comes onto it, and again when that leaves.
class DragSetButton : public Component, public PointerEnterHandler, public PointerExitHandler {
 public:
  static inline Static<bool> dragSetActive{false};

  Ref<Button> target;
  FIELDS(DragSetButton, target)

  void Frame() override;
  void OnPointerEnter(const PointerEvent&) override { Slide(); }
  void OnPointerExit(const PointerEvent&) override { Slide(); }

 private:
  void Slide();
};

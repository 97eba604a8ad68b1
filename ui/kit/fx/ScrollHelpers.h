// Components around a list that scrolls.
#pragma once

#include "engine/ui/Pointers.h"

class RecyclingList;
class ScrollView;
class Scrollbar;
class UIRect;

// Buttons that jump to a list's ends. They come when it moves, each unless the list is near its end, and fade when it
// has stood still for a while.
class ScrollViewQuickTrans : public Component {
 public:
  Ref<ScrollView> scrollView;
  OptionalRef<RecyclingList> loopView;
  Ref<Object> upButton, downButton;
  FIELDS(ScrollViewQuickTrans, scrollView, loopView, upButton, downButton)
  METHODS(ScrollViewQuickTrans, SetToTop, SetToBottom)

  void CheckValue(Vec2 position);
  void SetToTop() { Jump(true); }
  void SetToBottom() { Jump(false); }

  void Wake() override;
  void OnStart() override;
  void Frame() override;

 private:
  void Jump(bool toTop);

  Vec3 pos;                // of the content, as last seen
  double time = 0;         // for which that has stood still
  bool isPlaying = false;  // the buttons fade, or have
};

// A tall panel that a finger moves up and down, as far as it still covers the screen. On a screen taller than itself
// it is made larger and stands still.
class ScrollRectActive : public Component, public DragHandler {
 public:
  double speed = 1;
  bool isCanDrag = true;
  FIELDS(ScrollRectActive, speed, isCanDrag)

  // Brings a place of the world to the middle of the screen.
  void MoveViewPoint(const Object& target);

  void OnEnable() override;
  void OnDrag(const PointerEvent& event) override;

 private:
  void PlaceAt(double y);

  Ref<UIRect> self;
  double height = 0;  // of the screen, in design pixels
};

// Moves a scrollbar by the mouse wheel.
class scrollControlBar : public Component, public ScrollHandler {
 public:
  Ref<Scrollbar> scrollBarObject;
  FIELDS(scrollControlBar, scrollBarObject)

  void OnScroll(const PointerEvent& event) override;
};

// Stands between two points as far as a list is scrolled.
class ScrollMoveObject : public Component {
 public:
  Ref<RecyclingList> loopList;
  Ref<Object> upPoint, downPoint;  // at its end, and at its beginning
  FIELDS(ScrollMoveObject, loopList, upPoint, downPoint)

  void LateFrame() override;
};

// Shows an object only while the scroll view at or above it is at its top.
class ScrollViewObjectControl : public Component {
 public:
  Ref<Object> target;
  FIELDS(ScrollViewObjectControl, target)

  void Wake() override;
};

// Rises by as much as a list grows at its bottom.
class LoopListAnchor : public Component {
 public:
  Ref<RecyclingList> loopList;
  FIELDS(LoopListAnchor, loopList)

  void OnStart() override;
};

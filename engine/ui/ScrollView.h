// A window onto something larger, moved by a finger or the wheel. It swings on when let go, and gives way at the ends.
#pragma once

#include "engine/core/Signal.h"
#include "engine/objects/BoundCall.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Slider.h"

class ScrollView : public Component, public DragHandler, public ScrollHandler {
 public:
  ENUM_IN_CLASS(Ends, Elastic, Firm, None)

  Ref<UIRect> content;           // what moves
  OptionalRef<UIRect> viewport;  // through which it is seen; none: its own rectangle
  bool horizontal = false, vertical = true;
  Ends ends = Ends::Elastic;
  bool swings = true;
  float wheelStep = 120;
  OptionalRef<Scrollbar> horizontalBar, verticalBar;
  std::vector<BoundCall> scrolled;
  FIELDS(ScrollView, content, viewport, horizontal, vertical, ends, swings, wheelStep, horizontalBar, verticalBar,
         scrolled)

  // From the left and the bottom end, 0 to 1; beyond them where it gives way.
  Vec2 Part() const;
  void SetPart(Vec2 part);
  void SetVerticalPart(double part) { SetPart({Part().x, part}); }
  void SetHorizontalPart(double part) { SetPart({part, Part().y}); }
  // As much in the middle as the ends allow. At once, or within seconds.
  void Show(Object& item, double seconds = 0);
  void MoveBy(Vec2 way, double seconds);  // a finger on it goes first
  // For a change of the content's size or place that the finger and the swing are not to notice.
  void Rearrange(const std::function<void()>& change);
  void Stop() { speed_ = {}; }
  bool IsDragged() const { return dragged_; }

  // After it has moved, with its new part.
  Signal<Vec2> onScroll;

  UIRect& View() const;

  bool GlidesWith(const Object& touched) const override;
  void OnPressBeforeDrag(const PointerEvent& event) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;
  void OnScroll(const PointerEvent& event) override;
  void OnEnable() override;
  void LateFrame() override;
  void OnDisable() override;

  // Nothing in the game calls these.
  Vec2 Speed() const { return speed_; }

 private:
  Rect ContentInView() const;
  Vec2 WayBack(Vec2 moved = {}) const;
  void MoveBy(Vec2 way);
  void ShowBars();
  Vec2 Allowed(Vec2 way) const { return {horizontal ? way.x : 0, vertical ? way.y : 0}; }

  Vec2 speed_, last_, grip_, gripped_;
  bool dragged_ = false;
  bool known_ = false;  // last_ holds a place
  Ref<Component> passedTo_;
};

// A value that a finger sets along a line; and the bar that shows which part of a scroll view is seen.
#pragma once

#include "engine/core/Signal.h"
#include "engine/objects/BoundCall.h"
#include "engine/ui/Control.h"
#include "engine/ui/UIRect.h"

// What slides a handle inside the rectangle that the handle lies in.
class SlidingControl : public Control, public DragHandler {
 public:
  ENUM_IN_CLASS(Direction, LeftToRight, RightToLeft, BottomToTop, TopToBottom)
  Direction direction = Direction::LeftToRight;
  OptionalRef<UIRect> handle;
  std::vector<ValueCall> changed;
  FIELDS_ON(Control, direction, handle, changed)

  Signal<double> onChange;

  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;

 protected:
  // 0 to 1 along the direction, where the finger is on the handle's way; less what the handle covers.
  virtual void SlideTo(double part) = 0;
  // Where the handle begins, and how much of its way it covers; 0 keeps its own size.
  void PutHandle(double begin, double covers);
  // Spans a part of what it lies in, counted from the left or the bottom.
  void Span(UIRect& rect, double from, double to) const;
  void Tell(double value);
  bool IsUpright() const { return direction == Direction::BottomToTop || direction == Direction::TopToBottom; }
  bool IsReversed() const { return direction == Direction::RightToLeft || direction == Direction::TopToBottom; }

 private:
  double PartUnder(const PointerEvent& event) const;
  double begin_ = 0, covers_ = 0, grip_ = 0;
};

class Slider : public SlidingControl {
 public:
  float minValue = 0, maxValue = 1, value = 0;
  bool wholeNumbers = false;
  OptionalRef<UIRect> fill;  // reaches up to the value; a filled Image shows that part
  FIELDS_ON(SlidingControl, minValue, maxValue, value, wholeNumbers, fill)

  void SetValue(double to);
  void SetQuietly(double to);  // without telling anybody
  void OnEnable() override { SetQuietly(value); }

 protected:
  void SlideTo(double part) override;
};

class Scrollbar : public SlidingControl {
 public:
  float value = 0;  // 0 to 1
  float size = 0.2f;
  FIELDS_ON(SlidingControl, value, size)

  void SetValue(double to);
  void Show(double value, double size);  // without telling anybody
  void OnEnable() override { Show(value, size); }

 protected:
  void SlideTo(double part) override;
};

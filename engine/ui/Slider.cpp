#include "engine/ui/Slider.h"

#include <cmath>

#include "engine/ui/Image.h"

double SlidingControl::PartUnder(const PointerEvent& event) const {
  UIRect* way = UIRect::Of(handle && handle->object->Parent() ? handle->object->Parent() : object);
  if (!way) return 0;
  Rect room = way->LocalRect();
  Vec2 place = event.In(*way->object);
  double length = IsUpright() ? room.height : room.width;
  double part = length > 0 ? (IsUpright() ? place.y - room.y : place.x - room.x) / length : 0;
  return IsReversed() ? 1 - part : part;
}

// Taken by the handle it moves with the finger; a press beside it brings its middle there.
void SlidingControl::OnPointerDown(const PointerEvent& event) {
  Control::OnPointerDown(event);
  if (!IsUsable()) return;
  double under = PartUnder(event);
  bool onHandle = handle && handle->ContainsWorld(event.World());
  grip_ = onHandle ? under - begin_ : covers_ / 2;
  if (!onHandle) SlideTo(under - grip_);
}

void SlidingControl::OnDrag(const PointerEvent& event) {
  if (IsUsable()) SlideTo(PartUnder(event) - grip_);
}

void SlidingControl::PutHandle(double begin, double covers) {
  begin_ = begin;
  covers_ = covers;
  if (!handle) return;
  double from = IsReversed() ? 1 - begin - covers : begin;
  Span(*handle, from, from + covers);
}

void SlidingControl::Span(UIRect& rect, double from, double to) const {
  Vec2 min = rect.anchorMin, max = rect.anchorMax;
  (IsUpright() ? min.y : min.x) = from;
  (IsUpright() ? max.y : max.x) = to;
  rect.SetAnchors(min, max);
}

void SlidingControl::Tell(double value) {
  Ref<SlidingControl> self = this;
  RunCalls(changed, *this, value);
  if (self) onChange.Raise(value);
}

void Slider::SetQuietly(double to) {
  to = std::clamp<double>(to, std::min(minValue, maxValue), std::max(minValue, maxValue));
  if (wholeNumbers) to = std::round(to);
  value = static_cast<float>(to);
  double part = maxValue != minValue ? (value - minValue) / (maxValue - minValue) : 0;
  PutHandle(part, 0);
  if (!fill) return;
  Image* image = fill->object->Get<Image>();
  if (image && image->kind == Image::Kind::Filled) {
    image->fillAmount = static_cast<float>(part);
    return;
  }
  Span(*fill, IsReversed() ? 1 - part : 0, IsReversed() ? 1 : part);
}

void Slider::SetValue(double to) {
  float before = value;
  SetQuietly(to);
  if (value != before) Tell(value);
}

void Slider::SlideTo(double part) { SetValue(minValue + Clamp01(part) * (maxValue - minValue)); }

void Scrollbar::Show(double newValue, double newSize) {
  value = static_cast<float>(Clamp01(newValue));
  size = static_cast<float>(Clamp01(newSize));
  PutHandle(value * (1 - size), size);
}

void Scrollbar::SetValue(double to) {
  float before = value;
  Show(to, size);
  if (value != before) Tell(value);
}

void Scrollbar::SlideTo(double part) { SetValue(size < 1 ? part / (1 - size) : 0); }

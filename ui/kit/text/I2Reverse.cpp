#include "ui/kit/text/I2Reverse.h"

#include "engine/text/Localization.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Mirror.h"
#include "engine/ui/Slider.h"

namespace {

template <class T>
void Exchange(T& value, T one, T other) {
  value = value == one ? other : value == other ? one : value;
}

template <class T, class Call>
void ForEach(const std::vector<Ref<T>>& entries, const Call& call) {
  for (const Ref<T>& entry : entries) {
    if (entry) call(*entry);
  }
}

// The lower row stays as it is.
void ReverseAlignment(Alignment& alignment) {
  Exchange(alignment, Alignment::UpperLeft, Alignment::UpperRight);
  Exchange(alignment, Alignment::MiddleLeft, Alignment::MiddleRight);
}

void LocalPositionReverse(Object& target) {
  Vec3 place = target.LocalPosition();
  target.SetLocalPosition({-place.x, place.y, place.z});
}

void AnchoredPositionReverse(Object& target) {
  UIRect* rect = UIRect::Of(&target);
  if (!rect) return;
  rect->SetAnchors({1 - rect->anchorMax.x, rect->anchorMin.y}, {1 - rect->anchorMin.x, rect->anchorMax.y});
  rect->SetAnchoredX(-rect->anchoredPosition.x);
}

void ScaleReverseTotal(Object& target) {
  I2Reverse::ReverseTargetXScale(target);
  for (Object* child : target.Children()) I2Reverse::ReverseTargetXScale(*child);
}

void SliderReverse(Slider& slider) {
  Exchange(slider.direction, Slider::Direction::LeftToRight, Slider::Direction::RightToLeft);
  slider.SetQuietly(slider.value);
}

}  // namespace

void ReversingComponent::ResetChecking() {
  bool wanted = I2Reverse::CheckNeedReverse() && !Mirror::Covers(object);
  if (std::exchange(isUsingSpecialReverse, wanted) != wanted) ChangeTypeReverse();
}

void ReversingComponent::Frame() {
  if (needCheckInUpdate) ResetChecking();
}

bool I2Reverse::CheckNeedReverse() { return Localization::IsRightToLeft(); }

void I2Reverse::ReverseTargetXScale(Object& target) {
  Vec3 scale = target.LocalScale();
  target.SetLocalScale({-scale.x, scale.y, scale.z});
}

void I2Reverse::ChangeTypeReverse() {
  ForEach(targetLayout, [](LayoutGroup& layout) { ReverseAlignment(layout.alignment); });
  ForEach(targetTextsAlign, [](Text& text) { ReverseAlignment(text.alignment); });
  ForEach(localPositionTarget, LocalPositionReverse);
  ForEach(AnchoredPositionTarget, AnchoredPositionReverse);
  ForEach(scaleReverseOnlyTarget, ReverseTargetXScale);
  ForEach(scaleReverseTotalTarget, ScaleReverseTotal);
  ForEach(sliderTarget, SliderReverse);
  ForEach(imageSliderTarget, [](Image& image) { Exchange(image.fillOrigin, 0, 1); });
}

void I2LayoutReverse::ChangeTypeReverse() {
  if (!layout) return;
  using enum GridLayout::Corner;
  Exchange(layout->startCorner, UpperLeft, UpperRight);
  Exchange(layout->startCorner, LowerLeft, LowerRight);
}

#include "ui/shell/fit/ViewportClipping.h"

#include <cmath>

#include "ui/shell/fit/ScreenPositionUtil.h"

namespace {

double CanvasY(const UIRect& rect) {
  return ScreenPositionUtil::OnScreen(*rect.object).y * ScreenPositionUtil::DesignPerPixel();
}

}  // namespace

bool ReachesIntoView(const UIRect& self, const UIRect& view, Vec2 extend) {
  double above = CanvasY(self) - CanvasY(view), reach = (self.Height() + view.Height()) / 2;
  return extend.y + above <= reach && extend.x + above >= -reach;
}

void RectHide::OnStart() {
  if (!self) self = object->GetOrAdd<UIRect>();
  if (!target || showObjects.empty()) return Destroy(this);
  nowState = showObjects.front() && showObjects.front()->Active();
}

void RectHide::LateFrame() {
  if (!target || ReachesIntoView(*self, *target, deltaExtendY) == nowState) return;
  nowState = !nowState;
  for (const Ref<Object>& shown : showObjects) SetActive(shown, nowState);
}

void RectMaskLimit::OnStart() {
  if (!self) self = object->GetOrAdd<UIRect>();
}

double RectMaskLimit::Cut() const {
  double height = originSize.y, centre = CanvasY(*self) - deltaSize / 2;
  double top = centre + height / 2, bottom = centre - height / 2;
  double upper = CanvasY(*target) + target->Height() / 2 + upLimit;
  double lower = CanvasY(*target) - target->Height() / 2 + downLimit;
  if (top > upper) return std::max(upper - top, -height);
  if (bottom < lower) return std::min(lower - bottom, height);
  return 0;
}

void RectMaskLimit::LateFrame() {
  if (!target) return;
  double cut = Cut(), shift = (cut - deltaSize) / 2;
  deltaSize = cut;
  self->SetSizeDelta({originSize.x, originSize.y - std::abs(cut)});
  self->SetAnchoredY(self->anchoredPosition.y + shift);
  for (Object* child : self->object->Children()) {
    if (UIRect* rect = UIRect::Of(child)) rect->SetAnchoredY(rect->anchoredPosition.y - shift);
  }
}

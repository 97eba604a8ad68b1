#include "ui/shell/fit/LayoutFitters.h"

#include <algorithm>

#include "ui/shell/fit/ScreenPositionUtil.h"

namespace {

constexpr double kShopHead = 135, kEventShopHead = 500, kCouponRoom = 180;
constexpr double kWidthEasing = 0.35;  // part of the way, each frame

}  // namespace

void ScrollViewResolutionAdjust::Wake() {
  UIRect& rect = object->GetOrAdd<UIRect>();
  if (originalTop == 0) originalTop = rect.OffsetMax().y;
  if (originalBottom == 0) originalBottom = rect.OffsetMin().y;
  double head = isEventShop() ? kEventShopHead : kShopHead;
  originalTop += head;
  highResolutionTop += head;
}

void ScrollViewResolutionAdjust::OnEnable() {
  UIRect& rect = object->GetOrAdd<UIRect>();
  double coupons = canOpenCouponsShop() ? kCouponRoom : 0;
  bool tall = ScreenPositionUtil::IsTallScreen();
  rect.SetOffsetMax({0, -(tall ? highResolutionTop : originalTop) - coupons});
  rect.SetOffsetMin({0, (tall ? highResolutionBottom : originalBottom) + coupons});
}

void ResizeByScreen::OnStart() {
  if (!targetGO) return;
  Vec2 size{originWidth != 0 ? originWidth : targetGO->Width(), originHeight != 0 ? originHeight : targetGO->Height()};
  double higher = 1.0 * orginScreenX * Screen::Height() / orginScreenY / Screen::Width();
  double ratio = isResizeByHeight ? higher : 1 / higher;
  double factor = std::clamp((ratio - 1) * effectSizeModulus + 1, minSize, std::max(minSize, maxSize));
  targetGO->SetSize(size * factor);
  Vec2 grown = size * (factor - 1) / 2;
  Object& target = *targetGO->object;
  target.SetLocalPosition(target.LocalPosition() + Vec3(grown.x * centerMoveModulusX, grown.y * centerMoveModulusY));
}

void GrowsWithRoom::OnStart() {
  UIRect *own = UIRect::Of(object), *room = UIRect::Of(object->Parent());
  if (!own || !room) return;
  double factor = std::clamp(room->Height() / drawnFor, 1.0, most);
  own->SetAnchoredPosition(own->anchoredPosition * factor);
  object->SetLocalScale(object->LocalScale() * factor);
}

void ScaleRestore::OnDisable() {
  CallAfter("Restore", 0, [this, scale = restoreData] { object->SetLocalScale(scale); });
}

void TopPanelRelocate::LateFrame() {
  const std::vector<Object*>& children = object->Children();
  int count = static_cast<int>(std::count_if(children.begin(), children.end(), std::mem_fn(&Object::Active)));
  if (count == std::exchange(formerCount, count)) return;
  int place = 0;
  for (Object* child : children) {
    if (child->Active()) child->GetOrAdd<UIRect>().SetAnchoredY(paddingY + deltaY * place++);
  }
}

void SelfRectControl::OnStart() {
  if (!self) self = UIRect::Of(object);
  if (!self) return Destroy(this);
  if (targetRectWidth < 0) targetRectWidth = self->Width();
}

void SelfRectControl::Frame() {
  if (!self || self->Width() == targetRectWidth) return;
  double width = Blend(self->Width(), targetRectWidth, kWidthEasing);
  self->SetWidth(NearlyEqual(width, targetRectWidth) ? targetRectWidth : width);
}

#include "ui/shell/fit/ScreenPositionUtil.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/objects/SetLayer.h"
#include "engine/time/Random.h"
#include "engine/ui/Canvas.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr double kNear = 0.01;

// Without one it throws, and the call that needed it ends.
Camera& Main() { return *Ref<Camera>(Camera::Main()); }

}  // namespace

Vec3 ScreenPositionUtil::OnScreen(const Object& target) {
  Canvas* canvas = Canvas::Above(&target);
  Camera* camera = canvas ? canvas->DrawnBy() : nullptr;
  return (camera ? *camera : Main()).ToScreen(target.Position());
}

Vec3 ScreenPositionUtil::CameraPositionSwitch(Vec3 position, const Camera& from, const Camera& to) {
  return to.FromScreen(from.ToScreen(position));
}

Vec3 ScreenPositionUtil::PositionTransferToTargetCameraPosition(Vec3 position, const Camera& to) {
  return CameraPositionSwitch(position, Main(), to);
}

Vec3 ScreenPositionUtil::ComputeDeltaByCamera(const Camera& camera, Vec3 screenDelta) {
  return {screenDelta.x / Screen::Width() * 2 * camera.size, ComputDeltaYByCamera(camera, screenDelta.y),
          screenDelta.z};
}

double ScreenPositionUtil::ComputDeltaYByCamera(const Camera& camera, double pixels) {
  return pixels / Screen::Height() * 2 * camera.size;
}

double ScreenPositionUtil::ScreenPixelToWorldLength(double designPixels) {
  return ComputDeltaYByCamera(Main(), ResizeByScreen(designPixels));
}

Vec3 ScreenPositionUtil::CameraPositionLocation(Vec2 startAnchor, Vec2 screenDelta, bool deltaFix,
                                                const Camera* camera) {
  if (deltaFix) screenDelta = ResizeByScreen(screenDelta);
  Vec2 pixel = screenDelta + Vec2{startAnchor.x * Screen::Width(), startAnchor.y * Screen::Height()};
  return Vec2((camera ? *camera : Main()).FromScreen(pixel));
}

double ScreenPositionUtil::DesignPerPixel() {
  return std::max(standardX / Screen::Width(), standardY / Screen::Height());
}

double ScreenPositionUtil::GetScreenPercent() {
  if (screenPercent == 0) screenPercent = Screen::Height() / standardY;
  return screenPercent;
}

Vec2 ScreenPositionUtil::ResizeByScreen(Vec2 designPixels) {
  return {designPixels.x / standardX * GetSafeScreenWidth(), ResizeByScreen(designPixels.y)};
}

double ScreenPositionUtil::GetSafeScreenWidth() {
  return isWidScreen() ? Screen::Height() / standardY * standardX : Screen::Width();
}

Vec2 ScreenPositionUtil::GetVect2() {
  bool isLong = Screen::Height() / Screen::Width() >= 2;  // whole times
  return {standardX, isLong ? Screen::Height() * standardX / Screen::Width() : standardY};
}

void ScreenPositionUtil::SynRectShifting(UIRect& target, Vec2 size, Vec2 pages) {
  target.SetSizeDelta(size);
  target.SetAnchoredPosition({size.x * pages.x, size.y * pages.y});
}

// ----- nothing in the game calls these

Vec3 ScreenPositionUtil::GetMainPosition(const Object& target) { return Main().ToScreen(target.Position()); }

Vec3 ScreenPositionUtil::ComputePointByCamera(const Camera& camera, Vec3 position, Vec3 screenDelta, bool lockZeroZ) {
  Vec3 point = camera.FromScreen(camera.ToScreen(position) + screenDelta);
  return lockZeroZ ? Vec3(point.x, point.y) : point;
}

void ScreenPositionUtil::CompletelyTransfer(Object& self, Object& targetParent) {
  Vec3 scale = self.LocalScale();
  if (Camera* shop = Camera::Find("ShopCamera")) {
    self.SetPosition(PositionTransferToTargetCameraPosition(self.Position(), *shop));
  }
  SetLayerWithChildren(self, targetParent.layer);
  self.SetParent(&targetParent);
  self.SetLocalScale(scale);
}

double ScreenPositionUtil::ScreenYToCanvasY(double input) {
  return IsTallScreen() ? input : input / Screen::Height() * standardY;
}

Vec3 ScreenPositionUtil::RandomPointBetweenTwoPoint(Vec3 pointA, Vec3 pointB, double xScale, double yScale) {
  auto between = [](double a, double b) { return Random::Float(static_cast<float>(a), static_cast<float>(b)); };
  return {between(pointA.x, pointB.x) * xScale, between(pointA.y, pointB.y) * yScale};
}

Vec3 ScreenPositionUtil::GetRandomPointInScreen(const Camera& camera) {
  auto inMiddle = [](int pixels) { return Random::Int(0, pixels / 2) + pixels / 4; };
  int x = inMiddle(Screen::Width());
  return camera.FromScreen(Vec3(x, inMiddle(Screen::Height())));
}

Vec3 ScreenPositionUtil::GetPointInScreen(const Camera& camera) {
  return camera.FromScreen(Vec3(Screen::Width() / 2, Screen::Height() / 2, kNear));
}

void ScreenPositionUtil::SynRectShiftingNew(UIRect* target, Vec2 pages) {
  if (!target) return;
  SynRectShifting(*target, {pages.x, 0});
  Vec3 place = target->object->LocalPosition();
  target->object->SetLocalPosition({place.x, place.y});
}

void ScreenPositionUtil::SynRect(const Object& center, Object& other, Vec2 pages) {
  double width = std::min(UIRect::Of(MenuHub::Root())->Width(), standardX);
  Vec3 place = other.Position();
  place.x = center.Position().x + pages.x * ComputeDeltaByCamera(Main(), {width, 0}).x;
  other.SetPosition(place);
}

void ScreenPositionUtil::SynRect(const UIRect& center, UIRect& other, Vec2 pages) {
  Vec2 page = GetVect2();
  other.SetAnchoredPosition(center.anchoredPosition + Vec2{pages.x * page.x, pages.y * page.y});
}

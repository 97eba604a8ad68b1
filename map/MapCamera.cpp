#include "map/MapCamera.h"

#include <algorithm>
#include <cmath>

#include "content/bundle_ui/AssetBundleTipPanel.h"
#include "content/bundles/AssetBundleManager.h"
#include "engine/draw/Camera.h"
#include "engine/time/Time.h"
#include "engine/ui/Input.h"
#include "foundation/runtime/Defer.h"
#include "ui/shell/fit/SafeAreaPanel.h"
#include "ui/shell/fit/SafeAreaUtils.h"
#include "ui/shell/fit/ScreenAdapter.h"
#include "ui/shell/fit/ScreenPositionUtil.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

constexpr double kTopToDown = 1.5;  // seconds
constexpr double kStands = 0.5;     // of the land; less is no move

}  // namespace

void MapCamera::PauseRenewIsOnUI(double seconds) {
  canRenewIsOnUI = false;
  double end = Time::Now() + seconds;
  if (end > pausedUntil) pausedUntil = end;
  Defer::SecondAlways(seconds, [end] {
    if (end == pausedUntil) canRenewIsOnUI = true;
  });
}

// ----- what is seen

void MapCamera::OnStart() {
  View().sizeChanged.Add(this, [this] { Refit(); });
}

void MapCamera::SetBounds(const Rect& chapterBounds) {
  flight.Kill();
  bounds = chapterBounds;
  Fit();
}

void MapCamera::Fit() {
  if (bounds.width <= 0 || bounds.height <= 0) return;
  hasUpperOffset = canUseBoundUpperOffset;
  double height = bounds.height + (hasUpperOffset ? kUpperOffset : 0);
  Vec2 view = View().Size();
  double scale = std::max({1 + ScreenAdapter::screenAdaptDelta, view.x / bounds.width, view.y / height});
  double foot = SafeAreaPanel::StrangePanelDelta / ScreenPositionUtil::ScreenPixelToWorldLength(1) - yOffset;
  double part = Part().y;
  content->SetSize({bounds.width * scale, height * scale + foot});
  land->SetLocalScale(scale);
  land->SetLocalPosition({-bounds.Center().x * scale, foot - bounds.y * scale, 0});
  SetVerticalPart(std::clamp(part, 0.0, 1.0));
}

double MapCamera::MiddleOfLand() const { return land->ToLocal(View().object->ToWorld(View().LocalRect().Center())).y; }

void MapCamera::Refit() {
  Fit();
  double view = View().Size().y, below = land->LocalPosition().y + middle * land->LocalScale().y - view / 2;
  SetVerticalPart(std::clamp(below / std::max(1.0, content->Size().y - view), 0.0, 1.0));
  shown = MiddleOfLand();
}

void MapCamera::LookAt(Object& target, double seconds) {
  flight.Kill();
  double from = Part().y;
  Show(target);
  middle = land->ToLocal(target.Position()).y;
  shown = MiddleOfLand();
  if (seconds <= 0) return;
  double to = Part().y;
  SetVerticalPart(from);
  flight = ValueTo(this, from, to, seconds, [this](double part) { SetVerticalPart(part); }).SetEase(Ease::InOutSine);
}

void MapCamera::LateFrame() {
  if (hasUpperOffset != canUseBoundUpperOffset) Fit();
  ScrollView::LateFrame();
  if (double now = MiddleOfLand(); std::abs(now - shown) > kStands) middle = shown = now;
}

// ----- the finger

bool MapCamera::CanDrag() const {
  return flight.IsOver() && !MenuHub::IsGuideShown() && SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kMap) &&
         AssetBundleManager::Instance().tipPanel().IsCanUse();
}

void MapCamera::OnBeginDrag(const PointerEvent& event) {
  Vec2 way = event.position - event.pressPosition;
  if (std::abs(way.y) >= std::abs(way.x) && CanDrag()) ScrollView::OnBeginDrag(event);
}

// A guide passes a touch in its hole on, so its layer doesn't count.
void MapCamera::Frame() {
  if (!canRenewIsOnUI) return;
  isOnUI =
      Input::PointerHeld() && !MenuHub::IsGuideShown() && Pointers::FindAt<MapCamera>(Input::PointerPosition()) != this;
}

// ----- nothing in the game calls these

void MapCamera::SetYOffset(double pixels) {
  yOffset = pixels * ScreenPositionUtil::DesignPerPixel();
  Fit();
}

void MapCamera::MoveCameraFromTopToDown(std::function<void()> action) {
  flight.Kill();
  SetVerticalPart(1);
  flight = ValueTo(this, 1, 0, kTopToDown, [this](double part) { SetVerticalPart(part); }).SetEase(Ease::InOutSine);
  if (action) CallAfter("down", kTopToDown, std::move(action));
}

Vec3 MapCamera::GetWorldPositionByScreenPoint(double x, double y) { return Camera::Main()->FromScreen({x, y, 0}); }

void MapCamera::SimulateClick(Object& target) {
  Vec2 place = ScreenPositionUtil::OnScreen(target);
  if (!SafeAreaUtils::Get().Contains(place)) {
    Pointers::Click(target);
  } else if (!MenuHub::AreTouchesBlocked()) {
    Pointers::Click(place);
  }
}

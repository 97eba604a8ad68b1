#include "ui/kit/fx/ScrollHelpers.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/ScrollView.h"
#include "ui/shell/fit/SafeAreaUtils.h"
#include "ui/shell/fit/ScreenPositionUtil.h"

namespace {

constexpr double kNearEnd = 0.05;  // part of the list
constexpr double kStillSeconds = 2, kFadeSeconds = 0.2;
constexpr double kWheelPart = 0.25;  // of what is seen, each step
constexpr double kAtTop = 1e-4;

void ShowFully(const Ref<Object>& button, bool shown) {
  KillTweens(button.Get());
  button->GetOrAdd<AlphaGroup>().alpha = 1;
  button->SetActive(shown);
}

}  // namespace

void ScrollViewQuickTrans::Wake() {
  scrollView->onScroll.Add(this, [this](Vec2 position) { CheckValue(position); });
}

void ScrollViewQuickTrans::OnStart() { CheckValue(scrollView->Part()); }

void ScrollViewQuickTrans::CheckValue(Vec2 position) {
  ShowFully(upButton, position.y < 1 - kNearEnd);
  ShowFully(downButton, position.y > kNearEnd);
  isPlaying = false;
}

void ScrollViewQuickTrans::Jump(bool toTop) {
  if (loopView) {
    loopView->MoveToRow(toTop != loopView->fromBottom ? 0 : loopView->Count());
  } else {
    scrollView->SetVerticalPart(toTop ? 1 : 0);
  }
  CheckValue(scrollView->Part());
}

void ScrollViewQuickTrans::Frame() {
  if (isPlaying) return;
  Vec3 now = scrollView->content->object->LocalPosition();
  time = std::exchange(pos, now) == now ? time + Time::Delta() : 0;
  if (time < kStillSeconds) return;
  isPlaying = true;
  time = 0;
  for (const Ref<Object>& button : {upButton, downButton})
    FadeTo(&button->GetOrAdd<AlphaGroup>(), 0, kFadeSeconds).OnDone([button] { SetActive(button, false); });
}

void ScrollRectActive::OnEnable() {
  self = UIRect::Of(object);
  if (!self) return SetEnabled(false);
  bool tall = ScreenPositionUtil::IsTallScreen();
  height = tall ? kDesignWidth / Screen::Width() * Screen::Height() : kDesignHeight;
  if (!tall || height <= self->Height()) return;
  object->SetLocalScale(height / self->Height());
  self->SetAnchoredPosition({});
  isCanDrag = false;
}

void ScrollRectActive::OnDrag(const PointerEvent& event) {
  if (isCanDrag) PlaceAt(self->anchoredPosition.y + speed * self->Width() / kDesignWidth * event.delta.y);
}

void ScrollRectActive::PlaceAt(double y) {
  double margin = std::max(0.0, self->Height() - height * self->Width() / kDesignWidth) / 2;
  double highest = SafeAreaUtils::GetBottomHeight() + margin + AdsSDKManager::GetNowHeight();
  self->SetAnchoredPosition({0, std::clamp(y, -margin, highest)});
}

void ScrollRectActive::MoveViewPoint(const Object& target) {
  if (!self) return;
  double aboveMiddle = ScreenPositionUtil::OnScreen(target).y - Screen::Height() / 2;
  PlaceAt(self->anchoredPosition.y - height * aboveMiddle / Screen::Height());
}

void scrollControlBar::OnScroll(const PointerEvent& event) {
  scrollBarObject->SetValue(scrollBarObject->value + scrollBarObject->size * event.scroll.y * kWheelPart);
}

void ScrollMoveObject::LateFrame() {
  Vec3 way = upPoint->Position() - downPoint->Position();
  object->SetPosition(downPoint->Position() + way * std::abs(loopList->ScrolledFraction()));
}

void ScrollViewObjectControl::Wake() {
  Ref<ScrollView>(object->GetAbove<ScrollView>())->onScroll.Add(this, [this](Vec2 position) {
    SetActive(target, std::abs(position.y - 1) < kAtTop);
  });
}

void LoopListAnchor::OnStart() {
  loopList->grownAtBottom.Add(this, [this](double grown) {
    UIRect& self = object->GetOrAdd<UIRect>();
    self.SetAnchoredY(self.anchoredPosition.y + grown);
  });
}

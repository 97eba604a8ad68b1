#include "ui/shell/fit/BannerFollowers.h"

#include <cmath>

#include "ads/AdsSDKManager.h"
#include "engine/ui/Input.h"
#include "foundation/player/ConsoleManager.h"
#include "ui/shell/fit/SafeAreaUtils.h"
#include "ui/shell/fit/ScreenPositionUtil.h"
#include "ui/shell/fit/ViewportClipping.h"

namespace {

constexpr double kPretendedBanner = 200, kUnmeasuredBanner = 100;  // pixels
constexpr double kFirstCheck = 0.2, kListCheck = 0.2, kPanelCheck = 0.5;
constexpr double kGapAboveBanner = 20;
constexpr double kTallUpLimit = -188, kNotchedUpLimit = -334.22223;

double InDesign(double pixels) { return pixels * ScreenPositionUtil::DesignPerPixel(); }

void Lift(const Ref<UIRect>& rect, double by) {
  if (rect) rect->SetAnchoredY(rect->anchoredPosition.y + by);
}

}  // namespace

void AdjustResolution::TakePlace() { object->GetOrAdd<UIRect>().SetAnchoredPosition({0, InDesign(adHeight)}); }

void AdjustResolution::HandleAdLoaded() {
  if (anchorPos != AnchorPos::BOTTOM_AD || adHeight == AdsSDKManager::GetNowHeight()) return;
  adHeight = AdsSDKManager::GetNowHeight();
  TakePlace();
}

void AdjustResolutionAttached::LateFrame() {
  if (Input::KeyPressed("4") && ConsoleManager::HasOpenConsole()) return Apply(InDesign(kPretendedBanner));
  if (!isLockAdjustResolution) return;
  double height = InDesign(AdsSDKManager::GetNowHeight());
  // Something else, an opening clip or a new size of the screen, has put it back.
  if (target->anchoredPosition.y == tempCheckValue) applyHeight = 0;
  if (height != applyHeight) Apply(height);
}

void AdjustResolutionAttached::Apply(double height) {
  double change = height - std::exchange(applyHeight, height);
  switch (mode) {
    case ExtendMode::MOVE_SELF:
      return Lift(target, change);
    case ExtendMode::MOVE_SELF_WITH_PROTECT:
      Lift(target, change * effectNum);
      for (const Ref<UIRect>& staying : protectReverseGameObjects) Lift(staying, -change * effectNum);
      return Lift(upsideGameObject, change * effectNum * upSideNum);
    case ExtendMode::BORDER_UP:
      target->SetHeight(target->Height() - change);
      return Lift(target, change / 2);
  }
}

void AdjustResolutionRectSingle::LateFrame() {
  double height = InDesign(AdsSDKManager::GetNowHeight());
  bool tooNarrow = workMaxResoultionHeight != 0 &&
                   workMaxResoultionHeight * Screen::Width() < workMaxResoultionWidth * Screen::Height();
  if (height == applyHeight || tooNarrow) return;
  Lift(target, (height - std::exchange(applyHeight, height)) * effectNum * upSideNum);
}

void BannerWatcher::Watch(double everySeconds) {
  if (!AdsSDKManager::IsNoAds()) Check(kFirstCheck, everySeconds);
}

void BannerWatcher::Check(double nextIn, double everySeconds) {
  CallAfter("Check", nextIn, [this, everySeconds] { Check(everySeconds, everySeconds); });
  if (bShowBanner == AdsSDKManager::IsMapBannerDisplay() || !object->ActiveInHierarchy()) return;
  bShowBanner = !bShowBanner;
  double measured = SafeAreaUtils::GetBottomMoveHeight();
  OnBanner(!bShowBanner ? 0 : measured != 0 ? measured : kUnmeasuredBanner);
}

void AdjustScrollViewResolution::OnStart() {
  Watch(kListCheck);
  if (!ScreenPositionUtil::IsTallScreen()) return;
  bool notched = Screen::Width() == 1125 && Screen::Height() == 2436;
  for (const Ref<RectMaskLimit>& limit : rectMaskLimits) {
    if (limit) limit->upLimit = notched ? kNotchedUpLimit * Screen::Width() / Screen::Height() : kTallUpLimit;
  }
}

void AdjustScrollViewResolution::OnBanner(double pixels) {
  viewRectTrans->SetOffsetMin({0, InDesign(pixels)});
  for (const Ref<RectMaskLimit>& limit : rectMaskLimits) {
    if (limit) limit->downLimit = pixels * kDesignWidth / Screen::Width() + kGapAboveBanner;
  }
}

void ChristmasAdjustResolution::OnStart() { Watch(kPanelCheck); }

void ChristmasAdjustResolution::OnBanner(double pixels) {
  double y = ScreenPositionUtil::OnScreen(*findMoreBtnBottom).y;
  if (y < pixels - 1) UIPanel->SetAnchoredPosition({0, InDesign(std::trunc(pixels - y + 1))});
}

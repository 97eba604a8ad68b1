// Rectangles that make room for the banner, fit the screen's form, or are cut to a view.
#include "engine/services/Adverts.h"
#include "engine/ui/Input.h"
#include "ui/kit/tests/support/CanvasTest.h"
#include "ui/shell/fit/BannerFollowers.h"
#include "ui/shell/fit/LayoutFitters.h"
#include "ui/shell/fit/ViewportClipping.h"

namespace {

class Fitters : public CanvasTest {
 protected:
  // 150 design pixels high on a screen of the design's form.
  void ShowBanner() {
    Adverts::Load(AdvertType::Banner, "banner", [](auto) {});
    Wait(1.5);
    Adverts::Show(AdvertType::Banner, [](auto, double) {});
    Wait(0.6);
  }
  AdjustResolutionAttached& Attach(UIRect& rect, AdjustResolutionAttached::ExtendMode mode) {
    auto& follower = rect.object->Add<AdjustResolutionAttached>();
    follower.target = rect;
    follower.mode = mode;
    return follower;
  }
};

TEST_F(Fitters, FollowersRiseWithTheBannerAndComeDownAgain) {
  using enum AdjustResolutionAttached::ExtendMode;
  Screen::SetSize(1440, 2560);
  UIRect &button = Box(), &list = Box({}, {800, 800}), &bar = Box(), &staying = Box({}, {}, bar.object), &view = Box();
  button.object->Add<AdjustResolution>().anchorPos = AdjustResolution::AnchorPos::BOTTOM_AD;
  Attach(list, BORDER_UP);
  Attach(bar, MOVE_SELF_WITH_PROTECT).protectReverseGameObjects = {staying};
  view.object->Add<AdjustScrollViewResolution>().viewRectTrans = view;
  ShowBanner();
  EXPECT_EQ(button.anchoredPosition.y, 150);
  EXPECT_EQ(Vec2(list.anchoredPosition.y, list.Height()), Vec2(75, 650));
  EXPECT_EQ(Vec2(bar.anchoredPosition.y, staying.object->Position().y), Vec2(150, 0));
  EXPECT_NEAR(view.OffsetMin().y, 150, 1e-9);
  Adverts::HideBanner();
  Wait(0.3);
  EXPECT_EQ(Vec3(button.anchoredPosition.y, bar.anchoredPosition.y, view.OffsetMin().y), Vec3());
  Input::PressKey("4");  // pretends a banner, but only for developers
  bench.Step();
  EXPECT_EQ(list.Height(), 800);
}

TEST_F(Fitters, APanelIsLiftedUntilItsButtonIsFree) {
  UIRect& panel = Box();
  auto& lift = panel.object->Add<ChristmasAdjustResolution>();
  lift.UIPanel = panel;
  lift.findMoreBtnBottom = Box({0, -910.5}, {}, panel.object).object;
  ShowBanner();
  EXPECT_EQ(panel.anchoredPosition.y, 101);
}

TEST_F(Fitters, WhatLeavesAViewIsCutAndThenHidden) {
  UIRect &view = Box({}, {800, 800}), &row = Box({0, 400}), &mask = Box({}, {200, 200}, row.object);
  Object* figure = Box({}, {}, mask.object).object;
  auto& limit = mask.object->Add<RectMaskLimit>();
  limit.target = view;
  limit.originSize = {200, 200};
  auto& hide = row.object->Add<RectHide>();
  hide.target = view;
  hide.showObjects = {figure};
  for (auto [y, height] : {std::pair{400, 100}, {-440, 60}, {0, 200}, {600, 0}, {350, 150}}) {
    row.SetAnchoredY(y);
    bench.Step(2);
    EXPECT_NEAR(mask.Height(), height, 1e-6) << y;
    EXPECT_EQ(figure->Position(), row.object->Position());
    EXPECT_EQ(figure->Active(), height > 0);
  }
}

TEST_F(Fitters, SizesFollowTheScreenAndShownChildrenAreStacked) {
  Screen::SetSize(1080, 2400);
  UIRect& picture = Box();
  auto& resize = picture.object->Add<ResizeByScreen>();
  resize.targetGO = picture;
  resize.isResizeByHeight = true;
  resize.effectSizeModulus = 0.5;
  auto& stack = Box().object->Add<TopPanelRelocate>();
  stack.deltaY = -120;
  for (bool shown : {true, false, true}) Box({}, {}, stack.object).object->SetActive(shown);
  UIRect& slot = Box();
  slot.object->Add<SelfRectControl>().targetRectWidth = 200;
  UIRect& figure = Box({0, 40}, {}, Box({}, {100, 300}).object);
  figure.object->Add<GrowsWithRoom>().drawnFor = 200;
  bench.Step();
  EXPECT_EQ(figure.anchoredPosition, Vec2(0, 60));
  EXPECT_EQ(figure.object->LocalScale().x, 1.5);
  EXPECT_EQ(picture.Size(), Vec2(112.5, 112.5));
  EXPECT_EQ(picture.anchoredPosition, Vec2(6.25, 6.25));
  EXPECT_EQ(stack.object->Child(2)->LocalPosition().y, -120);
  EXPECT_NEAR(slot.Width(), 135, 1e-9);
}

}  // namespace

// What is seen on screens of other forms than the design's.
#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/draw/Camera.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/ClientNotifier.h"
#include "ui/shell/fit/CameraSize.h"
#include "ui/shell/fit/SafeAreaPanel.h"
#include "ui/shell/fit/ScreenAdapter.h"
#include "ui/shell/fit/ScreenPositionUtil.h"

namespace {

class ScreenFit : public testing::Test {
 protected:
  void TearDown() override { Screen::SetSize(1080, 1920); }
  Camera& MakeCamera(const std::string& name, double size, Vec3 place = {0, 0, -10}) {
    Object* object = Object::Create(name);
    object->SetPosition(place);
    Camera& camera = object->Add<Camera>();
    camera.size = size;
    return camera;
  }
  TestBench bench;
};

TEST_F(ScreenFit, LengthsFollowTheScreensForm) {
  struct Case {
    int width, height;
    Vec2 page;
    double canvasY;  // of 960
    double safeWidth;
    bool tablet;
  };
  for (const Case& c :
       {Case{1080, 1920, {1080, 1920}, 960, 1080, false}, Case{1080, 2159, {1080, 1920}, 960, 1080, false},
        Case{1080, 2160, {1080, 2160}, 960, 1080, false}, Case{1440, 2560, {1080, 1920}, 720, 1440, false},
        Case{1536, 2048, {1080, 1920}, 900, 1536, true}, Case{1920, 960, {1080, 1920}, 1920, 540, true}}) {
    SCOPED_TRACE(Str(c.width, " x ", c.height));
    Screen::SetSize(c.width, c.height);
    EXPECT_EQ(ScreenPositionUtil::GetVect2(), c.page);
    EXPECT_DOUBLE_EQ(ScreenPositionUtil::ScreenYToCanvasY(960), c.canvasY);
    EXPECT_DOUBLE_EQ(ScreenPositionUtil::GetSafeScreenWidth(), c.safeWidth);
    EXPECT_EQ(SafeAreaPanel::IsIPad(), c.tablet);
    bool isWide = c.height * 1080 < c.width * 1920;
    EXPECT_DOUBLE_EQ(ScreenPositionUtil::DesignPerPixel(), isWide ? 1920.0 / c.height : 1080.0 / c.width);
  }
}

TEST_F(ScreenFit, PlacesKeepTheirPixelFromCameraToCamera) {
  Camera& main = MakeCamera("Main Camera", 5);
  main.object->SetTag("MainCamera");
  Camera& shop = MakeCamera("ShopCamera", 10, {100, 0, -10});
  EXPECT_EQ(ScreenPositionUtil::CameraPositionSwitch({1, 2, 0}, main, shop), Vec3(102, 4, 0));
  EXPECT_EQ(ScreenPositionUtil::CameraPositionLocation({0.5, 1}, {0, -192}, true), Vec3(0, 4));
  EXPECT_DOUBLE_EQ(ScreenPositionUtil::ScreenPixelToWorldLength(192), 1);

  Object *prize = Object::Create("prize"), *gem = Object::Create("gem", prize), *page = Object::Create("page");
  prize->SetPosition({1, 2});
  prize->SetLocalScale(2);
  page->layer = 19;
  page->SetLocalScale(4);
  ScreenPositionUtil::CompletelyTransfer(*prize, *page);
  EXPECT_EQ(Vec2(prize->Position()), Vec2(102, 4));
  EXPECT_EQ(prize->LocalScale(), Vec3(2, 2, 2));
  EXPECT_EQ(gem->layer, 19);
}

TEST_F(ScreenFit, TheCameraShowsMoreOnATallerScreen) {
  struct Listener : Referable {
    int changes = 0;
    void Count() { ++changes; }
    void Observe(Observers& on) { on(NotifyType::CameraSize, this, &Listener::Count); }
  } listener;
  ClientNotifier::Instance().Bind(&listener);
  Camera& camera = MakeCamera("Main Camera", 5);
  auto& fit = camera.object->Add<CameraSize>();
  camera.object->Add<CameraAdapter>();
  Object* sides = Object::Create("sides");
  fit.UIEffectPartCapturedImage = Object::Create("picture", sides)->Add<CapturedImage>();
  bench.Step();
  EXPECT_DOUBLE_EQ(camera.size, 1.31);
  Screen::SetSize(1080, 2340);
  bench.Step(3);
  EXPECT_NEAR(camera.size, 1.5966, 0.0001);
  EXPECT_EQ(listener.changes, 1);
  EXPECT_FALSE(sides->Active());
  Screen::SetSize(1536, 2048);
  bench.Step(2);
  EXPECT_DOUBLE_EQ(camera.size, 1.31);
  EXPECT_TRUE(sides->Active());
}

TEST_F(ScreenFit, PlacedThingsGrowOnTallerScreens) {
  for (auto [height, scale] : {std::pair{1920, 1.0}, {2100, 1.0}, {2400, 1.125}}) {
    Screen::SetSize(1080, height);
    Object* object = Object::Create("map");
    object->Add<ScreenAdapter>();
    EXPECT_NEAR(object->LocalScale().x, scale, 1e-9);
    EXPECT_NEAR(ScreenAdapter::screenAdaptDelta, scale - 1, 1e-9);
    object->SetActive(false);
    EXPECT_EQ(ScreenAdapter::screenAdaptDelta, 0);
  }
}

}  // namespace

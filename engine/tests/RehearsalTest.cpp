// What has been rehearsed needs no new picture when it is shown. What wasn't is rough at first, if it takes long to
// draw.
#include "engine/ui/Rehearsal.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <string>

#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Device.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace {

// With a screen of 540 x 960 pixels.
class Rehearsed : public testing::Test {
 protected:
  void SetUp() override {
    // SDL reads this when its video starts, so it must be set before the window opens. The dummy
    // driver needs no display.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    ASSERT_TRUE(Window::Open(540, 960));
    Screen::SetSize(540, 960);
    Object::Create("Camera")->Add<Camera>();
    canvas = Object::Create("Canvas")->Add<Canvas>().object;
    bench.Step();
  }
  void TearDown() override { Window::Close(); }

  Image& PutPicture(Object* parent, const std::string& svg, Vec2 size) {
    auto& image = Object::Create("Picture", parent)->Add<Image>();
    image.sprite = Asset<Sprite>(Sprite::FromSvg(svg));
    image.Rectangle().SetSize(size);
    return image;
  }

  TestBench bench;
  Object* canvas = nullptr;
};

}  // namespace

TEST_F(Rehearsed, PicturesAreAsLargeAsTheyWillBeShown) {
  Object* panel = Object::Create("Panel", canvas);
  // An inactive panel isn't drawn, so any texture that appears now comes from the rehearsal.
  panel->SetActive(false);
  Image& image = PutPicture(panel, R"(<svg viewBox="0 0 300 240"><circle cx="9" cy="9" r="9"/></svg>)", {1000, 800});
  size_t before = Drawing::TextureBytes();
  // The question itself drives the work: it is asked again after each frame, for 60 frames at
  // most.
  EXPECT_TRUE(bench.StepUntil([&] { return Rehearsal::IsReady(*panel); }, 60));
  size_t rehearsed = Drawing::TextureBytes();
  EXPECT_GT(rehearsed, before);

  panel->SetActive(true);
  bench.Step(20);
  EXPECT_TRUE(image.IsVisible());
  // An equal number of bytes shows that the rehearsed picture already had the size needed and no
  // second one was made.
  EXPECT_EQ(Drawing::TextureBytes(), rehearsed);

  // So also what waits beside the screen.
  Image& page = PutPicture(canvas, R"(<svg viewBox="0 0 500 500"><circle cx="9" cy="9" r="9"/></svg>)", {100, 100});
  page.Rectangle().SetAnchoredX(2 * kDesignWidth);
  // At its present place the page can't be seen, so it counts as ready without a picture being
  // drawn.
  EXPECT_TRUE(Rehearsal::IsReady(*page.object));
  EXPECT_EQ(Drawing::TextureBytes(), rehearsed);
  // With this offset the page is judged as if the view had moved over to it, which is why its
  // picture is now needed.
  Vec2 toPage = page.object->Position() - canvas->Position();
  EXPECT_TRUE(bench.StepUntil([&] { return Rehearsal::IsReady(*page.object, toPage); }, 60));
  EXPECT_GT(Drawing::TextureBytes(), rehearsed);
}

TEST_F(Rehearsed, WhatTakesLongToDrawIsRoughInItsFirstFrames) {
  std::string svg = R"(<svg viewBox="0 0 540 960"><rect width="540" height="960" fill="#ffffff"/>)";
  // Stripes of 2 black and 2 white rows: 480 is a multiple of 4 and so black, 482 is white.
  for (int y = 0; y < 960; y += 4) svg += Str("<rect y=\"", y, "\" width=\"540\" height=\"2\"/>");
  PutPicture(canvas, svg + "</svg>", {kDesignWidth, kDesignHeight});
  auto lightAt = [](int y) {
    uint32_t pixel = 0;
    SDL_Rect place{270, y, 1, 1};
    SDL_RenderReadPixels(Device::Renderer(), &place, SDL_PIXELFORMAT_ARGB8888, &pixel, 4);
    // The lowest byte is blue, which is enough for a picture in black and white.
    return int(pixel & 255);
  };
  auto isSharp = [&] { return lightAt(480) < 20 && lightAt(482) > 235; };
  bench.Step();
  // A rough picture has too few rows for the stripes, so both places show their mean, about 128.
  EXPECT_NEAR(lightAt(480), 128, 40);
  EXPECT_NEAR(lightAt(482), 128, 40);
  EXPECT_TRUE(bench.StepUntil(isSharp, 60));
}

TEST_F(Rehearsed, TheWindowMayCloseWhileALargePictureIsDrawn) {
  std::string svg = R"(<svg viewBox="0 0 1080 1920">)";
  for (int y = 0; y < 1920; y += 4) svg += Str("<rect y=\"", y, "\" width=\"1080\" height=\"2\"/>");
  PutPicture(canvas, svg + "</svg>", {kDesignWidth, kDesignHeight});
  // Closing after 0 to 5 further frames catches the drawing at different stages. The objects
  // outlive the window, so each new one has to start their pictures again.
  for (int steps = 0; steps < 6; ++steps) {
    bench.Step(steps);
    Window::Close();
    ASSERT_TRUE(Window::Open(540, 960));
  }
  // 4 * 540 * 960 is one screenful at 4 bytes a pixel; more than that means the large picture has
  // arrived in the last window.
  EXPECT_TRUE(bench.StepUntil([] { return Drawing::TextureBytes() > 4 * 540 * 960; }, 60));
}

// What has been rehearsed needs no new picture when it is shown.
#include "engine/ui/Rehearsal.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/app/TestBench.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

TEST(Rehearsal, DrawsPicturesAsLargeAsTheyWillBeShown) {
  setenv("SDL_VIDEODRIVER", "dummy", 1);
  TestBench bench;
  ASSERT_TRUE(Window::Open(540, 960));
  Screen::SetSize(540, 960);
  Object::Create("Camera")->Add<Camera>();
  Object* canvas = Object::Create("Canvas")->Add<Canvas>().object;
  bench.Step();

  Object* panel = Object::Create("Panel", canvas);
  panel->SetActive(false);
  auto& image = Object::Create("Picture", panel)->Add<Image>();
  image.sprite = Asset<Sprite>(Sprite::FromSvg(R"(<svg viewBox="0 0 300 240"><circle cx="9" cy="9" r="9"/></svg>)"));
  image.Rectangle().SetSize({1000, 800});
  size_t before = Drawing::TextureBytes();
  EXPECT_TRUE(bench.StepUntil([&] { return Rehearsal::IsReady(*panel); }, 60));
  size_t rehearsed = Drawing::TextureBytes();
  EXPECT_GT(rehearsed, before);

  panel->SetActive(true);
  bench.Step(20);
  EXPECT_TRUE(image.IsVisible());
  EXPECT_EQ(Drawing::TextureBytes(), rehearsed);

  // So also what waits beside the screen.
  auto& page = Object::Create("Page", canvas)->Add<Image>();
  page.sprite = Asset<Sprite>(Sprite::FromSvg(R"(<svg viewBox="0 0 500 500"><circle cx="9" cy="9" r="9"/></svg>)"));
  page.Rectangle().SetAnchoredX(2 * kDesignWidth);
  EXPECT_TRUE(Rehearsal::IsReady(*page.object));
  EXPECT_EQ(Drawing::TextureBytes(), rehearsed);
  Vec2 toPage = page.object->Position() - canvas->Position();
  EXPECT_TRUE(bench.StepUntil([&] { return Rehearsal::IsReady(*page.object, toPage); }, 60));
  EXPECT_GT(Drawing::TextureBytes(), rehearsed);
  Window::Close();
}

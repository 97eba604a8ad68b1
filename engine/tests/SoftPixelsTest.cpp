/*
 * Compares pixels that LayPixels and FillPixels write with what SDL draws for the same rectangles,
 * colours and blend modes. Both drawings start from the same cleared and clipped window, are read
 * back from the same corner and then compared. Plain copies and fills must agree exactly, while
 * tinted copies may differ a little in rounding.
 */
#include "engine/draw/SoftPixels.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <functional>
#include <random>
#include <vector>

#include "engine/draw/Device.h"
#include "engine/draw/Window.h"

namespace {

constexpr int kSide = 64;
// The window is this much wider on both sides than the game's 240, so an offset that was forgotten
// would show in the pixels read back.
constexpr int kBeside = 90;  // the game has the middle of a wide window

std::vector<uint32_t> WindowAfter(const std::function<void()>& draw) {
  SDL_Renderer* renderer = Device::Renderer();
  // A background that isn't black lets blending show, and pixels outside the clip have to keep
  // this colour.
  SDL_SetRenderDrawColor(renderer, 200, 100, 7, 255);
  SDL_RenderClear(renderer);
  SDL_Rect clip{5, 6, 50, 40};
  SDL_RenderSetClipRect(renderer, &clip);
  draw();
  SDL_RenderSetClipRect(renderer, nullptr);
  std::vector<uint32_t> pixels(kSide * kSide);
  SDL_Rect corner{kBeside, 0, kSide, kSide};
  SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_RGB888, pixels.data(), 4 * kSide);
  for (uint32_t& pixel : pixels) pixel &= 0xffffff;  // the window has no alpha
  return pixels;
}

// The largest difference in one colour channel: 0x10 against 0x13 gives 3. The second picture must
// be at least as long as the first. The casts to int keep a negative difference from wrapping
// around.
int MostApart(const std::vector<uint32_t>& some, const std::vector<uint32_t>& others) {
  int most = 0;
  for (size_t i = 0; i < some.size(); ++i) {
    for (int bits : {0, 8, 16})
      most = std::max(most, std::abs(int(some[i] >> bits & 255) - int(others[i] >> bits & 255)));
  }
  return most;
}

TEST(SoftPixels, LieOverTheWindowAsTheDeviceWouldCopyThem) {
  // Has to be set before the window opens, because SDL picks its video driver when it starts. The
  // dummy driver needs no display.
  setenv("SDL_VIDEODRIVER", "dummy", 1);
  ASSERT_TRUE(Window::Open(240 + 2 * kBeside, 320));
  ASSERT_TRUE(Device::WindowPixels());
  SDL_Renderer* renderer = Device::Renderer();
  SDL_Texture* texture =
      SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, kSide, kSide);
  // The fixed seed gives the same picture on each run, so a failure can be repeated.
  std::mt19937 random(1);
  std::vector<uint32_t> pixels(kSide * kSide);
  for (size_t i = 0; i < pixels.size(); ++i) {
    // Seven pixels of alpha 0, then seven of 255, then seven with a random alpha apiece, and again
    // from the start.
    uint32_t alphas[] = {0, 255, static_cast<uint32_t>(random() % 256)};
    pixels[i] = alphas[i / 7 % 3] << 24 | random() % (1 << 24);  // in runs, as in real pictures
  }
  SDL_UpdateTexture(texture, nullptr, pixels.data(), 4 * kSide);
  for (SDL_BlendMode blend : {SDL_BLENDMODE_BLEND, SDL_BLENDMODE_ADD}) {
    SDL_SetTextureBlendMode(texture, blend);
    // With the clip from 5, 6 to 55, 46 these cover it whole, stick out at the upper left, run
    // past the lower right, lie inside as a tiny strip, and cross the right edge.
    for (SDL_Rect to : {SDL_Rect{0, 0, 64, 64}, {-9, -3, 31, 30}, {40, 30, 23, 33}, {10, 10, 3, 1}, {50, 9, 7, 9}}) {
      // Takes the lower right corner of the texture, so the smaller rectangles start at an offset
      // in the source too: 31 by 30 is read from 33, 34.
      SDL_Rect from{64 - to.w, 64 - to.h, to.w, to.h};
      auto laid = WindowAfter([&] { LayPixels(texture, from, {to.x, to.y}); });
      EXPECT_TRUE(laid == WindowAfter([&] { SDL_RenderCopy(renderer, texture, &from, &to); })) << to.x << " " << to.y;
      SDL_Color color{250, 9, 128, 77};
      auto tinted = WindowAfter([&] { LayPixels(texture, from, {to.x, to.y}, color); });
      auto expected = WindowAfter([&] {
        SDL_SetTextureColorMod(texture, color.r, color.g, color.b);
        SDL_SetTextureAlphaMod(texture, color.a);
        SDL_RenderCopy(renderer, texture, &from, &to);
      });
      // Colour and alpha stay with the texture, and would tint the plain copy of the next round.
      SDL_SetTextureColorMod(texture, 255, 255, 255);
      SDL_SetTextureAlphaMod(texture, 255);
      EXPECT_LE(MostApart(tinted, expected), 3) << to.x << " " << to.y;
    }
  }
  SDL_DestroyTexture(texture);

  // Without this SDL's fill would replace the pixels whatever the alpha.
  SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
  for (int alpha = 0; alpha < 256; ++alpha) {
    SDL_Color color{30, 255, 7, static_cast<uint8_t>(alpha)};
    // Starts left of the clip, and widths from 40 to 44 vary where the run of pixels ends.
    SDL_Rect area{-5, 9, 40 + alpha % 5, 20};
    auto filled = WindowAfter([&] { FillPixels(area, color); });
    auto expected = WindowAfter([&] {
      SDL_SetRenderDrawColor(renderer, color.r, color.g, color.b, color.a);
      SDL_RenderFillRect(renderer, &area);
    });
    EXPECT_TRUE(filled == expected) << alpha;
  }
  Window::Close();
}

}  // namespace

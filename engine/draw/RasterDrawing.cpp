/*
 * Turns a sprite's SVG into device pixels of one size and look, in horizontal bands that workers
 * draw independently. MakeRaster fixes the size and the number of bands, DrawRaster queues one job
 * for each, and a job renders its rows, converts them and stores them in the raster. The jobs
 * share a counter, undrawn: the one that finishes last also finds the solid part and wakes those
 * who wait.
 */
#include "engine/draw/RasterDrawing.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <iterator>
#include <tuple>
#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/SpritePixels.h"
#include "engine/services/Workers.h"

namespace {

constexpr int kBandBytes = 400'000;  // a worker draws so much of a raster, and is then free for what is awaited

uint32_t Pack(uint32_t r, uint32_t g, uint32_t b, uint32_t a) { return a << 24 | r << 16 | g << 8 | b; }

// Some rows of a raster with its margin of one pixel: the SVG with their place and size written into its root.
SDL_Surface* DrawSvg(const SpritePixels& sprite, const Raster& raster, int top, int rows) {
  // Row 0 is the margin, hence top - 1. A sprite 100 units wide in 200 pixels has 0.5 units a
  // pixel, so its box starts 0.5 before the origin and is 101 wide.
  std::string_view svg = sprite.svg;
  size_t end = svg.find('>', svg.find("<svg"));
  double across = sprite.size.x / raster.width, down = sprite.size.y / raster.height;  // units a pixel
  int width = raster.width + 2;
  std::string box;
  for (double number : {sprite.origin.x - across, sprite.origin.y + (top - 1) * down, width * across, rows * down}) {
    box += std::to_string(number) + " ";
  }
  // Width and height are rounded separately, so a pixel needn't be square in units. Without "none"
  // the picture would keep its proportions and the bands might not meet.
  std::string sized = Str(svg.substr(0, end), " viewBox=\"", box, "\" width=\"", width, "\" height=\"", rows,
                          "\" preserveAspectRatio=\"none\"", svg.substr(end));
  // Reads straight from the string, which must outlive it.
  SDL_RWops* text = SDL_RWFromConstMem(sized.data(), static_cast<int>(sized.size()));
  SDL_Surface* drawn = IMG_LoadSizedSVG_RW(text, 0, 0);
  SDL_RWclose(text);
  return drawn;
}

// The opaque pixels around the middle, end excluded: with 2 to 6 opaque in a width of 8, it
// searches both ways from 4 and returns 2, 7.
std::pair<int, int> OpaqueRun(const uint32_t* row, int width) {
  auto isClear = [](uint32_t pixel) { return pixel >> 24 < 255; };
  const uint32_t *middle = row + width / 2, *end = row + width;
  auto before = std::find_if(std::reverse_iterator(middle), std::reverse_iterator(row), isClear);
  return {int(before.base() - row), int(std::find_if(middle, end, isClear) - row)};
}

// Grows from the middle row, to the side where it stays wider.
SDL_Rect SolidPart(const std::vector<std::pair<int, int>>& runs) {
  SDL_Rect best{};
  int top = std::ssize(runs) / 2, bottom = top, left = 0, right = 1 << 20;
  auto narrowed = [&](int y) {
    if (y < 0 || y >= std::ssize(runs)) return std::pair(0, 0);
    return std::pair(std::max(left, runs[y].first), std::min(right, runs[y].second));
  };
  // Runs of 2-7, 1-8 and 3-6 give 7 by 1 from the middle row, 5 by 2 with the one above, then 3 by
  // 3. The second is largest; after that both sides are empty, which ends the loop.
  while (true) {
    auto above = narrowed(top - 1), below = narrowed(bottom);
    bool isUpward = above.second - above.first > below.second - below.first;
    std::tie(left, right) = isUpward ? above : below;
    if (left >= right) return best;
    isUpward ? --top : ++bottom;
    if ((right - left) * (bottom - top) > best.w * best.h) best = {left, top, right - left, bottom - top};
  }
}

// In place, since a large picture's time goes into fresh memory. The margin repeats the edge, so that smooth scaling
// doesn't mix in what lies beside it on the page.
void ConvertBand(SDL_Surface& drawn, Raster& raster, int top, int rows) {
  auto row = [&](int y) { return reinterpret_cast<uint32_t*>(static_cast<uint8_t*>(drawn.pixels) + y * drawn.pitch); };
  bool isFirst = top == 0, isLast = top + rows == raster.height + 2;
  // Margin rows are left out, as they have no run; they are copied below, once their neighbours
  // have their side pixels.
  for (int y = isFirst; y < rows - isLast; ++y) {
    uint32_t* pixels = row(y);
    for (int x = 1; x <= raster.width; ++x)
      pixels[x] = DevicePixel(reinterpret_cast<uint8_t*>(pixels + x), raster.look);
    raster.runs[top + y - 1] = OpaqueRun(pixels + 1, raster.width);
    pixels[0] = pixels[1];
    pixels[raster.width + 1] = pixels[raster.width];
  }
  if (isFirst) std::copy_n(row(1), raster.width + 2, row(0));
  if (isLast) std::copy_n(row(rows - 2), raster.width + 2, row(rows - 1));
}

void DrawBand(const SpritePixels& sprite, Raster& raster, size_t band) {
  int width = raster.width + 2, top = raster.TopOf(band), rows = raster.TopOf(band + 1) - top;
  std::shared_ptr<SDL_Surface> pixels(DrawSvg(sprite, raster, top, rows), SDL_FreeSurface);
  if (pixels && pixels->format->BytesPerPixel == 4 && pixels->w >= width && pixels->h >= rows) {
    ConvertBand(*pixels, raster, top, rows);
  } else {
    LogError(Str("an SVG couldn't be drawn: ", SDL_GetError()));
    // A blank band still counts as drawn, so nobody waits forever, and its runs stay empty.
    pixels = {SDL_CreateRGBSurfaceWithFormat(0, width, rows, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface};
  }
  if (raster.memory) {
    auto* from = static_cast<const uint8_t*>(pixels->pixels);
    for (int y = 0; y < rows; ++y)
      std::memcpy(raster.memory + size_t(top + y) * width, from + y * pixels->pitch, 4 * width);
  } else {
    raster.bands[band] = pixels;
  }
  // With 3 bands it starts at 4, and the last job leaves 1. Zero is set only after the solid part
  // is stored, so whoever waits for zero finds it complete.
  if (--raster.undrawn > 1) return;
  raster.solid = SolidPart(std::exchange(raster.runs, {}));
  raster.undrawn = 0;
  raster.undrawn.notify_all();
}

}  // namespace

std::shared_ptr<Raster> MakeRaster(const SpritePixels& sprite, double scale, Look look) {
  auto raster = std::make_shared<Raster>();
  raster->scale = scale;
  raster->look = look;
  raster->width = std::max(1, static_cast<int>(std::lround(sprite.size.x * scale)));
  raster->height = std::max(1, static_cast<int>(std::lround(sprite.size.y * scale)));
  raster->runs.resize(raster->height);
  raster->bands.resize(1 + raster->Bytes() / kBandBytes);
  raster->undrawn = static_cast<int>(raster->bands.size()) + 1;  // the last one also finds the solid part
  return raster;
}

void DrawRaster(const std::shared_ptr<SpritePixels>& sprite, const std::shared_ptr<Raster>& raster, bool isAwaited) {
  for (size_t band = 0; band < raster->bands.size(); ++band) {
    // Holds both pointers by value, so sprite and raster live until their last band is drawn.
    auto draw = [sprite, raster, band] { DrawBand(*sprite, *raster, band); };
    isAwaited ? Workers::RunFirst(draw) : Workers::Run(draw);
  }
}

uint32_t DevicePixel(const uint8_t* rgba, Look look) {
  uint32_t r = rgba[0], g = rgba[1], b = rgba[2], a = rgba[3];
  if (look == Look::White) return Pack(255, 255, 255, a);
  // The weights add up to 256, so white stays 255; pure red becomes 255 * 77 >> 8 = 76.
  if (look == Look::Grey) r = g = b = (r * 77 + g * 150 + b * 29) >> 8;
  return Pack(r, g, b, a);
}

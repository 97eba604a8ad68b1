// Drawing a full board in software, against the bare device calls for the same quads. The window is one that shows
// nothing, so that only the drawing counts.
#include <SDL2/SDL.h>
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Device.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/draw/Window.h"
#include "engine/objects/World.h"

namespace {

constexpr int kRows = 13, kColumns = 11;
// About 732.8 pixels; 2.62 is twice the camera size of 1.31 that FullBoard sets.
constexpr double kPixels = 1920 / 2.62;  // a world unit

// Column 5 of an even row lies at x = 0, and odd rows are shifted right by half a cell. Row 1,
// column 5 gives x = 0.5 * 0.134 = 0.067 and y = 1.2 - 0.116 = 1.084.
Vec2 PlaceOf(int row, int column) { return {(column - 5 + row % 2 * 0.5) * 0.134, 1.2 - row * 0.116}; }

// An ellipse that touches all four edges: 134 by 134 gives a centre of 67, 67 and radii of 67.
Asset<Sprite> Picture(int width, int height, const char* color) {
  std::string size = "0 0 " + std::to_string(width) + " " + std::to_string(height);
  return Asset<Sprite>(Sprite::FromSvg("<svg viewBox=\"" + size + "\"><ellipse cx=\"" + std::to_string(width / 2) +
                                       "\" cy=\"" + std::to_string(height / 2) + "\" rx=\"" +
                                       std::to_string(width / 2) + "\" ry=\"" + std::to_string(height / 2) +
                                       "\" fill=\"" + color + "\"/></svg>"));
}

void OpenWindow() {
  // Must come before the window opens, because SDL reads the variable when its video part starts.
  setenv("SDL_VIDEODRIVER", "dummy", 1);
  Window::Open(1080, 1920);
  Screen::SetSize(1080, 1920);
}

void FullBoard(benchmark::State& state) {
  OpenWindow();
  Object* scene = Object::Create("scene");
  Object::Create("camera", scene)->Add<Camera>().size = 1.31;
  auto put = [&](Asset<Sprite> sprite, Vec2 place, int order) {
    auto& drawn = Object::Create("sprite", scene)->Add<SpriteRenderer>();
    drawn.sprite = sprite;
    drawn.sortingOrder = order;
    drawn.object->SetPosition(place);
  };
  put(Picture(1474, 2620, "#224477"), {}, -1);
  Asset<Sprite> colors[] = {Picture(134, 134, "#ff2233"), Picture(134, 134, "#22ff33"), Picture(134, 134, "#2233ff")};
  // 13 rows of 11 make 143 bubbles. The remainder by 3 gives neighbours in a row different
  // pictures, so sprites with one picture don't simply follow each other in the order of creation.
  for (int row = 0; row < kRows; ++row) {
    for (int column = 0; column < kColumns; ++column) put(colors[(row + column) % 3], PlaceOf(row, column), 1);
  }
  // Only this loop is timed; building the board before it doesn't count.
  for (auto _ : state) {
    Drawing::StepVisibility();
    Drawing::StepPicture();
  }
  // The library may call this function several times to find its number of passes, so each call
  // must clear its scene away.
  DestroyNow(scene);
}
BENCHMARK(FullBoard)->Unit(benchmark::kMillisecond);

void SameQuadsBare(benchmark::State& state) {
  OpenWindow();
  SDL_Renderer* renderer = Device::Renderer();
  auto makeTexture = [&](int width, int height) {
    SDL_Texture* texture =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
    std::vector<uint32_t> pixels(size_t(width) * height);
    for (int i = 0; i < width * height; ++i) {
      // Takes the middle of the pixel and maps it to -1..1 on both axes. In a texture 98 wide,
      // column 0 gives x = 0.5 / 98 * 2 - 1, about -0.99.
      double x = (i % width + 0.5) / width * 2 - 1, y = (i / width + 0.5) / height * 2 - 1;
      // Opaque inside the ellipse, fully transparent outside it.
      pixels[i] = x * x + y * y < 1 ? 0xffff2233 : 0;
    }
    SDL_UpdateTexture(texture, nullptr, pixels.data(), 4 * width);
    // Without blending, the transparent corners of a bubble would overwrite the neighbours drawn
    // before it.
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    return texture;
  };
  // 0.134 * 732.8 is about 98.2, so a bubble is 98 pixels wide.
  int side = std::lround(0.134 * kPixels);
  SDL_Texture *background = makeTexture(1080, 1920), *bubble = makeTexture(side, side);
  auto addQuad = [](std::vector<SDL_Vertex>& vertices, std::vector<int>& indices, SDL_FRect place) {
    int first = static_cast<int>(vertices.size());
    SDL_Color white{255, 255, 255, 255};
    vertices.push_back({{place.x, place.y}, white, {0, 0}});
    vertices.push_back({{place.x + place.w, place.y}, white, {1, 0}});
    vertices.push_back({{place.x + place.w, place.y + place.h}, white, {1, 1}});
    vertices.push_back({{place.x, place.y + place.h}, white, {0, 1}});
    // Two triangles share the diagonal from corner 0 to corner 2. Indices count from the quad's
    // first vertex: the second quad gets 4, 5, 6, 6, 7, 4.
    for (int corner : {0, 1, 2, 2, 3, 0}) indices.push_back(first + corner);
  };
  std::vector<SDL_Vertex> back, board;
  std::vector<int> backIndices, boardIndices;
  addQuad(back, backIndices, {0, 0, 1080, 1920});
  for (int row = 0; row < kRows; ++row) {
    for (int column = 0; column < kColumns; ++column) {
      Vec2 place = PlaceOf(row, column);
      // From world units with y up to pixels with y down, where 540, 960 is the middle of the
      // window and 0.067 is half a cell. Row 0, column 5 lies at 0, 1.2, so its upper left corner
      // is at 491, 32.
      addQuad(board, boardIndices,
              {float(std::lround(540 + (place.x - 0.067) * kPixels)),
               float(std::lround(960 - (place.y + 0.067) * kPixels)), float(side), float(side)});
    }
  }
  for (auto _ : state) {
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    SDL_RenderGeometry(renderer, background, back.data(), 4, backIndices.data(), 6);
    // All bubbles share one texture, so a single call draws the board: 143 quads with 572 vertices
    // and 858 indices.
    SDL_RenderGeometry(renderer, bubble, board.data(), int(board.size()), boardIndices.data(),
                       int(boardIndices.size()));
    SDL_RenderPresent(renderer);
  }
  SDL_DestroyTexture(background);
  SDL_DestroyTexture(bubble);
}
BENCHMARK(SameQuadsBare)->Unit(benchmark::kMillisecond);

// What a frame asks even without a window: which of a long level's bubbles are in view.
void LookOverALongLevel(benchmark::State& state) {
  Object* scene = Object::Create("scene");
  Object::Create("camera", scene)->Add<Camera>().size = 1.31;
  Asset<Sprite> sprite = Picture(134, 134, "#ff2233");
  // 200 rows of 11. The last row lies at y = 1.2 - 199 * 0.116, about -21.9, far below a camera of
  // size 1.31.
  for (int i = 0; i < 2200; ++i) {
    Object* cell = Object::Create("cell", scene);
    cell->SetPosition(PlaceOf(i / kColumns, i % kColumns));
    Object::Create("bubble", cell)->Add<SpriteRenderer>().sprite = sprite;
  }
  for (auto _ : state) Drawing::StepVisibility();
  DestroyNow(scene);
}
BENCHMARK(LookOverALongLevel)->Unit(benchmark::kMillisecond);

}  // namespace

#include "engine/text/GlyphAtlas.h"

#include <memory>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/core/Static.h"
#include "engine/draw/Texture.h"
#include "engine/objects/Scenes.h"
#include "engine/text/Typeface.h"
#include "engine/time/Time.h"

namespace {

constexpr int kPageSize = 1024;
constexpr size_t kSparePages = 2;  // of 5 MB; with more beside those that one frame needed, all are thrown away
constexpr int kGap = 1;            // between letters, so that none bleeds into the next

struct HashLook {
  size_t operator()(const GlyphLook& look) const {
    uint64_t numbers = uint64_t{look.glyph} << 32 ^ uint64_t(look.size) << 20 ^ uint64_t(look.heavier) << 10 ^
                       uint64_t(look.outgrown) << 1 ^ look.slanted;
    return (numbers ^ reinterpret_cast<uintptr_t>(look.typeface)) * 0x9E3779B97F4A7C15 >> 16;
  }
};

// Letters stand in rows as high as the first in them.
struct Page {
  Texture texture{kPageSize, kPageSize, Texture::Kind::Shapes};
  struct Row {
    int top, height, used;
  };
  std::vector<Row> rows;

  bool Place(int width, int height, int& x, int& y) {
    Row* best = nullptr;
    for (Row& row : rows) {
      bool fits = row.height >= height && row.used + width <= kPageSize;
      if (fits && row.height <= height + height / 4 + 4 && (!best || row.height < best->height)) best = &row;
    }
    if (!best) {
      int top = rows.empty() ? 0 : rows.back().top + rows.back().height;
      if (top + height > kPageSize || width > kPageSize) return false;
      best = &rows.emplace_back(Row{top, height, 0});
    }
    x = best->used;
    y = best->top;
    best->used += width;
    return true;
  }
};

struct Atlas {
  std::vector<std::unique_ptr<Page>> pages;
  std::unordered_map<GlyphLook, GlyphPicture, HashLook> pictures;
  size_t firstPages = 0;  // those of its first frame with a text

  GlyphPicture Draw(const GlyphLook& look) {
    GlyphShape shape =
        look.typeface->Draw(look.glyph, {look.size / 4.0, look.heavier / 4.0, look.outgrown / 4.0, look.slanted});
    if (shape.coverage.empty()) return {};
    int x = 0, y = 0, width = shape.width + 2 * kGap, height = shape.height + 2 * kGap;
    if (pages.empty() || !pages.back()->Place(width, height, x, y)) {
      pages.push_back(std::make_unique<Page>());
      if (!pages.back()->Place(width, height, x, y)) return {};
    }
    Texture& texture = pages.back()->texture;
    texture.Put(x + kGap, y + kGap, shape.width, shape.height, shape.coverage);
    // Half the gap belongs to the picture: its soft edge is then blended with nothing, not cut.
    constexpr double kEdge = kGap / 2.0, kPart = 1.0 / kPageSize;
    double w = shape.width + 2 * kEdge, h = shape.height + 2 * kEdge;
    return {&texture,
            {(x + kGap - kEdge) * kPart, 1 - (y + kGap - kEdge + h) * kPart, w * kPart, h * kPart},
            {shape.left - kEdge, shape.top + kEdge - h, w, h}};
  }
};

StaticObject<Atlas> atlas;
int generation = 0;
long lastFrame = -1;
int scene = 0;  // by the count of switches

}  // namespace

const GlyphPicture& GlyphAtlas::Get(const GlyphLook& look) {
  auto [at, isNew] = atlas->pictures.try_emplace(look);
  if (isNew) at->second = atlas->Draw(look);
  return at->second;
}

// Nothing drawn in this frame may lose its picture, so they go before the frame's first text. A new scene has texts of
// other sizes.
int GlyphAtlas::Generation() {
  if (lastFrame == Time::FrameNumber()) return generation;
  lastFrame = Time::FrameNumber();
  if (atlas->firstPages == 0) atlas->firstPages = atlas->pages.size();
  bool isSameScene = std::exchange(scene, Scenes::Switches()) == Scenes::Switches();
  if (isSameScene && atlas->pages.size() <= atlas->firstPages + kSparePages) return generation;
  atlas.Reset();
  return ++generation;
}

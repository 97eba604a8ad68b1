#include "engine/text/TextDrawing.h"

#include <algorithm>

#include "engine/objects/Object.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextEffect.h"

namespace {

constexpr double kLargest = 240;  // of a letter's picture, in pixels; larger texts stretch it
// Pictures may be stretched by this much while their text changes its size.
constexpr double kStretch = 1.25;

int16_t Quarters(double pixels) { return static_cast<int16_t>(std::lround(pixels * 4)); }

}  // namespace

void TextDrawing::Mesh(const TextLayout& layout, Color color, std::vector<Vertex>& mesh) {
  for (const TextQuad& quad : layout.quads) {
    const Rect& box = quad.box;
    Color own = quad.colored ? quad.color.WithAlpha(quad.color.a * color.a) : color;
    if (!quad.typeface) own.a = 0;
    Vertex topLeft{{box.x, box.Top()}, {0, 1}, own}, topRight{{box.Right(), box.Top()}, {1, 1}, own};
    Vertex bottomRight{{box.Right(), box.y}, {1, 0}, own}, bottomLeft{{box.x, box.y}, {0, 0}, own};
    mesh.insert(mesh.end(), {topLeft, topRight, bottomRight, bottomRight, bottomLeft, topLeft});
  }
}

// An outline goes around all that is there already, a shadow repeats it; of two at one place the larger hides the
// other.
std::vector<TextDrawing::Layer> TextDrawing::LayersOf(const Object& object) {
  std::vector<Layer> layers{{}};
  for (Component* component : object.Components()) {
    auto* effect = dynamic_cast<TextEffect*>(component);
    if (!effect || !effect->EnabledAndActive()) continue;
    auto* outline = dynamic_cast<Outline*>(effect);
    auto* shadow = dynamic_cast<Shadow*>(effect);
    std::vector<Layer> behind;
    for (const Layer& layer : layers) {
      Vec2 offset = layer.offset + (shadow ? shadow->offset : Vec2{});
      auto same = std::ranges::find_if(behind, [&](const Layer& other) { return other.offset == offset; });
      if (same == behind.end()) same = behind.insert(same, {0, offset, effect->color, false});
      same->outgrown = std::max(same->outgrown, layer.outgrown + (outline ? outline->width : 0));
    }
    layers.insert(layers.begin(), behind.begin(), behind.end());
  }
  return layers;
}

void TextDrawing::Build(const TextLayout& layout, std::span<const Vertex> mesh) {
  batches_.clear();
  size_t count = std::min(layout.quads.size(), mesh.size() / 6);
  for (const Layer& layer : layers_) {
    for (size_t i = 0; i < count; ++i) {
      const TextQuad& quad = layout.quads[i];
      const Vertex* corner = &mesh[i * 6];
      if (!quad.typeface || quad.box.width <= 0 || quad.box.height <= 0) continue;
      if (corner[0].color.a <= 0 && corner[1].color.a <= 0 && corner[2].color.a <= 0 && corner[4].color.a <= 0)
        continue;
      double pixels = std::min(quad.size * scale_, kLargest), perUnit = pixels / quad.size;
      const GlyphPicture& picture =
          GlyphAtlas::Get({quad.typeface, quad.glyph, Quarters(pixels), Quarters(quad.heavier * perUnit),
                           Quarters(layer.outgrown * perUnit), quad.slanted});
      if (!picture.page) continue;
      if (batches_.empty() || batches_.back().page != picture.page) batches_.push_back({picture.page, {}});

      // The picture lies in the quad as it would if nobody had moved it.
      Rect box = picture.box;
      double left = (quad.origin.x + box.x / perUnit - quad.box.x) / quad.box.width;
      double right = left + box.width / perUnit / quad.box.width;
      double bottom = (quad.origin.y + box.y / perUnit - quad.box.y) / quad.box.height;
      double top = bottom + box.height / perUnit / quad.box.height;
      Vec2 across = corner[1].place - corner[0].place, up = corner[1].place - corner[2].place;
      Vec2 start = corner[0].place - up + layer.offset;
      auto make = [&](double x, double y, double u, double v, const Vertex& from) {
        Color color = layer.own ? from.color : layer.color.WithAlpha(layer.color.a * from.color.a);
        return Vertex{start + across * x + up * y, {u, v}, color};
      };
      const Rect& uv = picture.uv;
      Vertex topLeft = make(left, top, uv.x, uv.Top(), corner[0]);
      Vertex topRight = make(right, top, uv.Right(), uv.Top(), corner[1]);
      Vertex bottomRight = make(right, bottom, uv.Right(), uv.y, corner[2]);
      Vertex bottomLeft = make(left, bottom, uv.x, uv.y, corner[4]);
      std::vector<Vertex>& vertices = batches_.back().vertices;
      vertices.insert(vertices.end(), {topLeft, topRight, bottomRight, bottomRight, bottomLeft, topLeft});
    }
  }
}

void TextDrawing::Draw(Painter& painter, const TextLayout& layout, std::span<const Vertex> mesh, const Object& object) {
  if (mesh.empty()) return;
  int generation = GlyphAtlas::Generation();
  double scale = painter.PixelsPerUnit();
  if (scale <= 0) return;
  std::vector<Layer> layers = LayersOf(object);
  // While the same text grows or shrinks, its letters needn't be exact.
  bool changes = scale != lastScale_, near = scale < scale_ * kStretch && scale * kStretch > scale_;
  lastScale_ = scale;
  bool keeps = known_ && (scale == scale_ || (changes && near && !painter.IsSharp()));
  if (generation != generation_ || !keeps || layers != layers_) {
    scale_ = scale;
    generation_ = generation;
    layers_ = std::move(layers);
    Build(layout, mesh);
    known_ = true;
  }
  for (const Batch& batch : batches_) painter.Triangles(batch.vertices, *batch.page);
}

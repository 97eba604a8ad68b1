// The effects of materials, made from triangles: the device knows no shaders.
#include <algorithm>
#include <array>
#include <cmath>
#include <unordered_map>

#include "engine/core/Bounds.h"
#include "engine/draw/DrawRun.h"

namespace {

enum class Effect { Plain, Grey, Additive, Outline, Shiny, Hole };

Effect EffectOf(const Material* material) {
  static const std::unordered_map<std::string, Effect> effects{{"UI/ImageGreyShader", Effect::Grey},
                                                               {"Additive", Effect::Additive},
                                                               {"Game Shaders/UI/TestOutline", Effect::Outline},
                                                               {"Shiny", Effect::Shiny},
                                                               {"Hole", Effect::Hole}};
  // A missing or plain material needs no lookup. Whoever gets an effect other than Plain may
  // therefore use material_ without testing it for null.
  if (!material || material->IsPlain()) return Effect::Plain;
  auto found = effects.find(material->effect);
  return found == effects.end() ? Effect::Plain : found->second;
}

// Place, picture coordinate and colour move by the same share, so a cut shape still shows its
// picture where it was.
Vertex Between(const Vertex& a, const Vertex& b, double t) {
  return {Blend(a.place, b.place, t), Blend(a.uv, b.uv, t), Blend(a.color, b.color, t)};
}

// What is left of a convex shape where `side` isn't negative.
template <class Side>
std::vector<Vertex> Cut(const std::vector<Vertex>& shape, const Side& side) {
  std::vector<Vertex> left;
  for (size_t i = 0; i < shape.size(); ++i) {
    const Vertex &from = shape[i], &to = shape[(i + 1) % shape.size()];
    double a = side(from.place), b = side(to.place);
    if (a >= 0) left.push_back(from);
    // The side changes between the two corners, so a - b can't be zero. With a = 3 and b = -1 the
    // crossing lies at t = 3 / 4.
    if ((a < 0) != (b < 0)) left.push_back(Between(from, to, a / (a - b)));
  }
  return left;
}

// Spans triangles from the first corner: five corners give 0 1 2, 0 2 3 and 0 3 4. That fills
// convex shapes. Fewer than three corners, as a cut may leave them, add nothing.
void AddFan(std::vector<Vertex>& triangles, const std::vector<Vertex>& shape) {
  for (size_t i = 2; i < shape.size(); ++i) {
    triangles.insert(triangles.end(), {shape[0], shape[i - 1], shape[i]});
  }
}

struct Arc {
  Vec2 outermost;  // the corner that it rounds
  std::vector<Vec2> points;
};

// Counter-clockwise from the right.
std::array<Arc, 4> RoundedCorners(const Rect& rectangle, double radius) {
  constexpr int kSteps = 16;  // of a quarter of the circle
  std::array<Arc, 4> arcs;
  for (int quarter = 0; quarter < 4; ++quarter) {
    // Heights grow upwards here: quarter 0 is the upper right corner, 1 the upper left, 2 the
    // lower left and 3 the lower right.
    bool isRight = quarter == 0 || quarter == 3, isUpper = quarter < 2;
    Vec2 outermost{isRight ? rectangle.Right() : rectangle.x, isUpper ? rectangle.Top() : rectangle.y};
    Vec2 center = outermost + Vec2{isRight ? -radius : radius, isUpper ? -radius : radius};
    arcs[quarter].outermost = outermost;
    // Both ends are included, which makes 17 points. An arc thus begins and ends on straight sides
    // of the rectangle, and the four in a row make a closed outline.
    for (int step = 0; step <= kSteps; ++step) {
      double turn = (quarter + double(step) / kSteps) * kPi / 2;
      arcs[quarter].points.push_back(center + Vec2{std::cos(turn), std::sin(turn)} * radius);
    }
  }
  return arcs;
}

}  // namespace

void DrawRun::Triangles(std::span<const Vertex> vertices, const Sprite* sprite, const Texture* texture) {
  if (vertices.size() < 3) return;
  // The greyness of the drawn state goes before the material, whose outline, shine or hole is then
  // left out.
  if (grey_) return Put(vertices, sprite, texture, Look::Grey);
  switch (EffectOf(material_)) {
    case Effect::Plain:
      return Put(vertices, sprite, texture, Look::Own);
    case Effect::Grey:
      return Put(vertices, sprite, texture, Look::Grey);
    case Effect::Additive:
      return Put(vertices, sprite, texture, Look::Own, SDL_BLENDMODE_ADD);
    case Effect::Outline:
      return PutOutline(vertices, sprite, texture);
    case Effect::Shiny:
      Put(vertices, sprite, texture, Look::Own);
      return PutSweep(vertices, sprite, texture);
    case Effect::Hole:
      return PutHole(vertices);
  }
}

// The shape, moved a little to all sides, lies under the picture.
void DrawRun::PutOutline(std::span<const Vertex> vertices, const Sprite* sprite, const Texture* texture) {
  constexpr int kSides = 12;
  double width = material_->Number("_OutlineWidth"), glow = material_->Number("_OutGrowWidth");
  Color color = material_->ColorOf("_OutlineColor");
  std::vector<Vertex> moved(vertices.begin(), vertices.end());
  // Puts twelve copies, 30 degrees apart. `moved` is reused, so place and colour are computed anew
  // from `vertices` for each copy; the vertex's own alpha counts too, and a faded picture gets a
  // faded outline.
  auto putRing = [&](double distance, double alpha) {
    for (int side = 0; side < kSides; ++side) {
      double turn = 2 * kPi * side / kSides;
      Vec2 way{std::cos(turn) * distance, std::sin(turn) * distance};
      for (size_t i = 0; i < moved.size(); ++i) {
        moved[i].place = vertices[i].place + way;
        moved[i].color = color.WithAlpha(color.a * vertices[i].color.a * alpha);
      }
      Put(moved, sprite, texture, Look::White);
    }
  };
  // The faint copies lie over each other and add up towards the shape. With width 2 and glow 3 the
  // rings are 5, 3.98 and 2.99 away.
  if (glow > 0) {
    for (double part : {1.0, 0.66, 0.33}) putRing(width + glow * part, 0.05);
  }
  if (width > 0) putRing(width, 1);
  Put(vertices, sprite, texture, Look::Own);
}

// The shape in white, cut to a band that is brightest in its middle.
void DrawRun::PutSweep(std::span<const Vertex> vertices, const Sprite* sprite, const Texture* texture) {
  double width = material_->Number("width", 0.25), brightness = material_->Number("brightness", 1);
  double turn = material_->Number("rotation", 0) * kPi / 180;
  if (width <= 0 || brightness <= 0) return;
  Rect bounds = BoundsOf(vertices, &Vertex::place);
  Vec2 way{std::cos(turn), std::sin(turn)};
  // Half of the bounds' extent along the sweep, so that `along` runs from -1 to 1 over them.
  // Bounds of 100 by 40 give 50 at 0 degrees and 20 at 90.
  double half = (std::abs(way.x) * bounds.width + std::abs(way.y) * bounds.height) / 2;
  if (half <= 0) return;
  // The band starts and ends just outside the shape. With a width of 0.25, location 0 gives -1.25,
  // where the band reaches from -1.5 to -1, and location 1 gives 1.25.
  double middle = (material_->Number("location") * 2 - 1) * (1 + width);  // from -1 to 1 over the shape
  auto along = [&](Vec2 place) { return Dot(place - bounds.Center(), way) / half; };

  std::vector<Vertex> band;
  for (size_t i = 0; i + 2 < vertices.size(); i += 3) {
    // Each triangle is cut into a part before and one behind the middle. Light is set at corners
    // and mixed linearly between them, so without corners on the middle line the brightest place
    // would be lost.
    for (int side : {-1, 1}) {
      std::vector<Vertex> part(vertices.begin() + i, vertices.begin() + i + 3);
      part = Cut(part, [&](Vec2 place) { return (along(place) - middle) * side; });
      part = Cut(part, [&](Vec2 place) { return width - (along(place) - middle) * side; });
      AddFan(band, part);
    }
  }
  for (Vertex& vertex : band) {
    double light = 1 - std::abs(along(vertex.place) - middle) / width;
    vertex.color = Color{1, 1, 1, static_cast<float>(vertex.color.a * Clamp01(light * brightness))};
  }
  if (!band.empty()) Put(band, sprite, texture, Look::White);
}

// Four rectangles around the hole's own, and in that what lies between its corners and the hole.
void DrawRun::PutHole(std::span<const Vertex> vertices) {
  Rect all = BoundsOf(vertices, &Vertex::place);
  Color color = vertices[0].color;
  double radius = material_->Number("_Silder"), rim = material_->Number("_Silder2");
  Vec2 middle = material_->Vector("_Center"), half = material_->Vector("_HalfSize", {radius, radius});
  std::vector<Vertex> triangles;
  auto add = [&](Vec2 place, double alpha = 1) { triangles.push_back({place, {}, color.WithAlpha(color.a * alpha)}); };
  auto addRectangle = [&](double left, double bottom, double right, double top) {
    if (left >= right || bottom >= top) return;
    // With the third corner repeated and the first one again at the end, Put recognises these six
    // as a quad.
    for (Vec2 corner : {Vec2{left, bottom}, {left, top}, {right, top}, {right, top}, {right, bottom}, {left, bottom}}) {
      add(corner);
    }
  };
  if (half.x <= 0 || half.y <= 0) {
    addRectangle(all.x, all.y, all.Right(), all.Top());
    return Put(triangles, nullptr, nullptr, Look::Own);
  }
  // On whole pixels: rectangles and free triangles would else leave a seam between them.
  auto snap = [this](Vec2 place) {
    Vec2 pixel = toPixels_ * place;
    return toPixels_.Inverse() * Vec2{std::round(pixel.x), std::round(pixel.y)};
  };
  Vec2 lowest = snap(middle - half), highest = snap(middle + half);
  middle = (lowest + highest) / 2;
  half = (highest - lowest) / 2;
  Rect hole = Rect::Around(middle, half * 2);
  // Kept within the area even if the hole isn't. With a hole above it both are the area's top: the
  // first rectangle then fills everything and the other three are empty.
  double bottom = std::clamp(hole.y, all.y, all.Top()), top = std::clamp(hole.Top(), all.y, all.Top());
  addRectangle(all.x, all.y, all.Right(), bottom);
  addRectangle(all.x, top, all.Right(), all.Top());
  addRectangle(all.x, bottom, std::min(hole.x, all.Right()), top);
  addRectangle(std::max(hole.Right(), all.x), bottom, all.Right(), top);

  // No larger than the hole's half sides, or the arcs would cross. Half sides of 50 and 20 bring a
  // radius of 30 down to 20.
  double corner = std::min({radius > 0 ? radius : 24, half.x, half.y});
  rim = std::min(rim, std::min(half.x, half.y));
  std::vector<Vec2> edge;
  for (const Arc& arc : RoundedCorners(hole, corner)) {
    for (size_t i = 1; i < arc.points.size(); ++i) {
      for (Vec2 place : {arc.outermost, arc.points[i - 1], arc.points[i]}) add(place);
    }
    edge.insert(edge.end(), arc.points.begin(), arc.points.end());
  }
  // Moves a point of the edge towards the middle by the rim: 50 away, a rim of 10 leaves 4 / 5 of
  // the distance. Points nearer than the rim end in the middle, not beyond it.
  auto inner = [&](Vec2 place) {
    Vec2 inward = place - middle;
    return middle + inward * (1 - rim / std::max(rim, inward.Length()));
  };
  // A ring inside the edge that fades from the full colour to none. The remainder joins the last
  // point to the first.
  for (size_t i = 0; rim > 0 && i < edge.size(); ++i) {
    Vec2 one = edge[i], next = edge[(i + 1) % edge.size()];
    add(one);
    add(inner(one), 0);
    add(inner(next), 0);
    add(inner(next), 0);
    add(next);
    add(one);
  }
  Put(triangles, nullptr, nullptr, Look::Own);
}

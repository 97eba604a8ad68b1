/*
 * Builds a band of triangles along a row of points. Draw drops points that coincide, measures the
 * way, and has CutsAcross lay a cut with a left and a right edge at each point left. Each stretch
 * between two cuts is then divided where a picture ends, and each part becomes two triangles.
 * Width, end colour and pictures all follow the distance from the start.
 */
#include "engine/draw/LineRenderer.h"

#include <algorithm>

#include "engine/core/Bounds.h"
#include "engine/draw/Painter.h"
#include "engine/objects/Object.h"

namespace {

// One place along the line with its two edges.
struct Cut {
  Vec2 middle, left, right;
  double at;  // its distance from the start
};

constexpr double kSharpest = 0.35;  // of a corner; beyond it the outer edge is cut off

// One at each point, slanted so that the pieces before and after it meet.
std::vector<Cut> CutsAcross(const std::vector<Vec2>& way, double length, double startWidth, double endWidth) {
  std::vector<Cut> cuts;
  double at = 0;
  for (size_t i = 0; i < way.size(); ++i) {
    if (i > 0) at += Distance(way[i - 1], way[i]);
    // The first point has nothing before it and borrows the direction of the first piece, so the
    // way needs at least two points.
    Vec2 before = i > 0 ? (way[i] - way[i - 1]).Normalized() : (way[1] - way[0]).Normalized();
    Vec2 after = i + 1 < way.size() ? (way[i + 1] - way[i]).Normalized() : before;
    Vec2 side = (Vec2{-before.y, before.x} + Vec2{-after.y, after.x}).Normalized();
    // This is the cosine of half the turn. At a right angle it is 0.71, so the slanted cut grows
    // 1.41 times and the band keeps its width; the limit stops that at 2.86 times.
    double corner = std::max(kSharpest, Dot(side, {-before.y, before.x}));
    Vec2 half = side * (Blend(startWidth, endWidth, at / length) / 2 / corner);
    cuts.push_back({way[i], way[i] + half, way[i] - half, at});
  }
  return cuts;
}

}  // namespace

Rect LineRenderer::LocalBounds() const {
  if (points.empty()) return {};
  Rect middle = BoundsOf(points);
  double width = std::max(startWidth, endWidth);
  return {middle.x - width / 2, middle.y - width / 2, middle.width + width, middle.height + width};
}

Rect LineRenderer::WorldBounds() const { return inWorld ? LocalBounds() : Drawable::WorldBounds(); }

void LineRenderer::Draw(Painter& painter) {
  std::vector<Vec2> way;
  for (Vec2 point : points) {
    // Two points in one place would have no direction between them. With two distinct ones left,
    // the length is above 0 and can be divided by.
    if (way.empty() || Distance(way.back(), point) > 1e-6) way.push_back(point);
  }
  if (way.size() < 2) return;
  // The points are already in the world; the object's own place would move them twice.
  if (inWorld) painter.SetPlace({});

  double length = 0;
  for (size_t i = 1; i < way.size(); ++i) length += Distance(way[i - 1], way[i]);

  const std::vector<Cut> cuts = CutsAcross(way, length, startWidth, endWidth);
  std::vector<Vertex> triangles;
  auto add = [&](Vec2 place, double u, double v, double along) {
    triangles.push_back({place, {u, v}, color * Blend(Color{}, endColor, along / length)});
  };
  double repeat = pictureLength > 0 && picture ? pictureLength : length;
  double offset = pictureLength > 0 ? pictureOffset : 0;
  for (size_t i = 1; i < cuts.size(); ++i) {
    Cut from = cuts[i - 1], to = cuts[i];
    // Slanted ends close a corner, but would slant every picture between them.
    if (pictureLength > 0 && picture) {
      Vec2 along = (to.middle - from.middle).Normalized();
      for (Cut* cut : {&from, &to}) {
        Vec2 half = Vec2{-along.y, along.x} * (Blend(startWidth, endWidth, cut->at / length) / 2);
        cut->left = cut->middle + half;
        cut->right = cut->middle - half;
      }
    }
    // Cut where one picture ends and the next begins.
    for (double start = from.at; start < to.at - 1e-9;) {
      // With a pictureLength of 1 and an offset of 0.25, the stretch from 0 to 0.25 is number -1
      // and shows u from 0.75 to 1; the next picture starts at 0.25. The small addition counts a
      // start that rounding left just short of a border as beyond it.
      double number = std::floor((start - offset) / repeat + 1e-9);
      double end = std::min(to.at, offset + (number + 1) * repeat);
      double a = (start - from.at) / (to.at - from.at), b = (end - from.at) / (to.at - from.at);
      double u = (start - offset) / repeat - number, u2 = (end - offset) / repeat - number;
      add(Blend(from.right, to.right, a), u, 0, start);
      add(Blend(from.left, to.left, a), u, 1, start);
      add(Blend(from.left, to.left, b), u2, 1, end);
      add(Blend(from.left, to.left, b), u2, 1, end);
      add(Blend(from.right, to.right, b), u2, 0, end);
      add(Blend(from.right, to.right, a), u, 0, start);
      start = end;
    }
  }
  if (picture) {
    painter.Triangles(triangles, *picture);
  } else {
    painter.Triangles(triangles);
  }
}

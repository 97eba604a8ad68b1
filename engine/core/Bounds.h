// The smallest rectangle around points.
#pragma once

#include <algorithm>
#include <functional>
#include <iterator>

#include "engine/core/Math.h"

// `place` tells where one of them lies. Without any the rectangle is empty.
template <class Points, class Place = std::identity>
Rect BoundsOf(const Points& points, Place place = {}) {
  if (std::empty(points)) return {};
  Vec2 least = std::invoke(place, *std::begin(points)), most = least;
  for (const auto& point : points) {
    Vec2 at = std::invoke(place, point);
    least = {std::min(least.x, at.x), std::min(least.y, at.y)};
    most = {std::max(most.x, at.x), std::max(most.y, at.y)};
  }
  return {least.x, least.y, most.x - least.x, most.y - least.y};
}

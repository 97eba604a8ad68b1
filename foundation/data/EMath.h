// Points on arcs, and mixes in which every part has a fraction of its own.
#pragma once

#include <array>
#include <span>
#include <stdexcept>

#include "engine/core/Math.h"

struct Vec4 {
  double x = 0, y = 0, z = 0, w = 0;
  Vec4() = default;
  constexpr Vec4(double x, double y, double z, double w) : x(x), y(y), z(z), w(w) {}
  bool operator==(const Vec4&) const = default;
};

class EMath {
 public:
  // A jump from start to end, `height` above the straight line at half way.
  static Vec3 Parabola(Vec3 start, Vec3 end, double height, double t) {
    Vec3 point = Blend(start, end, t);
    point.y += 4 * height * t * (1 - t);
    return point;
  }
};

class ColorX {
 public:
  // Red, green, blue, alpha; each fraction counts from 0 to 1.
  static Color Lerp(Color from, Color to, const std::array<double, 4>& t) {
    return {Blend(from, to, t[0]).r, Blend(from, to, t[1]).g, Blend(from, to, t[2]).b, Blend(from, to, t[3]).a};
  }
};

class Vector3X {
 public:
  static Vec3 LerpUnclamped(Vec3 from, Vec3 to, const std::array<double, 3>& t) {
    Vec3 way = to - from;
    return from + Vec3(way.x * t[0], way.y * t[1], way.z * t[2]);
  }

  // Nothing in the game calls these.
  // Replaces as many of its numbers as are given, x first.
  static void Set(Vec3& vector, std::span<const double> coords) {
    if (coords.size() > 3) throw std::invalid_argument("Vector3 has only three dimensions");
    double* parts[]{&vector.x, &vector.y, &vector.z};
    for (size_t i = 0; i < coords.size(); ++i) *parts[i] = coords[i];
  }
};

class Vector4X {
 public:
  // Doesn't clamp either.
  static Vec4 Lerp(const Vec4& from, const Vec4& to, const std::array<double, 4>& t) {
    return {from.x + (to.x - from.x) * t[0], from.y + (to.y - from.y) * t[1], from.z + (to.z - from.z) * t[2],
            from.w + (to.w - from.w) * t[3]};
  }
};

class Extensions {
 public:
  // Nothing in the game calls these.
  static bool AlmostEquals(double target, double second, double floatDiff) {
    return std::abs(target - second) < floatDiff;
  }
};

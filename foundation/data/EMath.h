// Points on arcs, and mixes in which every part has a fraction of its own.
#pragma once

#include <array>

#include "engine/core/Math.h"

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
};

// Outlines of texts on coloured buttons.
class ColorUtil {
 public:
  static constexpr Color blueTextOutline{0, 0.38431373f, 0.7490196f, 1};
  static constexpr Color orangeTextOutline{0.7882353f, 0.22745098f, 0.15686275f, 1};
  static constexpr Color greenTextOutline{0.050980393f, 0.5058824f, 0.105882354f, 1};
  static constexpr Color grayTextOutline{0.5f, 0.5f, 0.5f, 1};
};

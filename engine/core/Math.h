// Places, colours and rectangles. World places are doubles: things get parked 50,000 units away.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <string>
#include <string_view>

constexpr double kPi = 3.14159265358979323846;

struct Vec2 {
  double x = 0, y = 0;

  Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
  Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
  Vec2 operator-() const { return {-x, -y}; }
  Vec2 operator*(double k) const { return {x * k, y * k}; }
  Vec2 operator/(double k) const { return {x / k, y / k}; }
  Vec2& operator+=(Vec2 o) { return *this = *this + o; }
  Vec2& operator-=(Vec2 o) { return *this = *this - o; }
  double Length() const { return std::hypot(x, y); }
  Vec2 Normalized() const {
    double length = Length();
    return length > 1e-5 ? *this / length : Vec2{};
  }
  // Equal when the squared distance is below 1e-10.
  friend bool operator==(Vec2 a, Vec2 b) {
    Vec2 d = a - b;
    return d.x * d.x + d.y * d.y < 1e-10;
  }
};

struct Vec3 {
  double x = 0, y = 0, z = 0;

  Vec3() = default;
  constexpr Vec3(double x, double y, double z = 0) : x(x), y(y), z(z) {}
  Vec3(Vec2 v, double z = 0) : x(v.x), y(v.y), z(z) {}
  operator Vec2() const { return {x, y}; }
  Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
  Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
  Vec3 operator*(double k) const { return {x * k, y * k, z * k}; }
  Vec3 operator/(double k) const { return {x / k, y / k, z / k}; }
  Vec3& operator+=(Vec3 o) { return *this = *this + o; }
  Vec3& operator-=(Vec3 o) { return *this = *this - o; }
  double Length() const { return std::sqrt(x * x + y * y + z * z); }
  friend bool operator==(Vec3 a, Vec3 b) {
    Vec3 d = a - b;
    return d.x * d.x + d.y * d.y + d.z * d.z < 1e-10;
  }
};

inline double Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
inline double Distance(Vec2 a, Vec2 b) { return (a - b).Length(); }
// In degrees, 0 to 180; 0 when one of them has no length.
inline double AngleBetween(Vec2 a, Vec2 b) {
  double lengths = a.Length() * b.Length();
  return lengths < 1e-15 ? 0 : std::acos(std::clamp(Dot(a, b) / lengths, -1.0, 1.0)) * 57.29578;
}
inline double Clamp01(double t) { return std::clamp(t, 0.0, 1.0); }
// Blends clamp their fraction to 0..1.
inline double Blend(double a, double b, double t) { return a + (b - a) * Clamp01(t); }
inline Vec2 Blend(Vec2 a, Vec2 b, double t) { return a + (b - a) * Clamp01(t); }
inline Vec3 Blend(Vec3 a, Vec3 b, double t) { return a + (b - a) * Clamp01(t); }
// A step towards a place, by at most `most`, never beyond it.
inline Vec3 MoveToward(Vec3 from, Vec3 to, double most) {
  Vec3 way = to - from;
  double length = way.Length();
  return length <= most || length == 0 ? to : from + way * (most / length);
}
inline double MoveToward(double from, double to, double most) {
  return std::abs(to - from) <= most ? to : from + std::copysign(most, to - from);
}
inline bool NearlyEqual(double a, double b) {
  return std::abs(b - a) < std::max(1e-6 * std::max(std::abs(a), std::abs(b)), 8 * 1.4e-45);
}

// Parts from 0 to 1. As text "#rrggbb" or "#rrggbbaa".
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  Color WithAlpha(double alpha) const { return {r, g, b, static_cast<float>(alpha)}; }
  bool operator==(const Color&) const = default;

  std::string FieldText() const;
  bool ReadFieldText(std::string_view text);
};
inline Color Blend(Color a, Color b, double t) {
  float k = static_cast<float>(Clamp01(t));
  return {a.r + (b.r - a.r) * k, a.g + (b.g - a.g) * k, a.b + (b.b - a.b) * k, a.a + (b.a - a.a) * k};
}

// A rectangle with y up.
struct Rect {
  double x = 0, y = 0, width = 0, height = 0;

  double Right() const { return x + width; }
  double Top() const { return y + height; }
  Vec2 Center() const { return {x + width / 2, y + height / 2}; }
  Vec2 Size() const { return {width, height}; }
  bool Contains(Vec2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
  bool operator==(const Rect&) const = default;
  bool Overlaps(const Rect& o) const { return x < o.Right() && o.x < Right() && y < o.Top() && o.y < Top(); }
  static Rect Around(Vec2 center, Vec2 size) { return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y}; }
};

// What turns, scales and moves the points of an object: x' = a x + c y + tx, y' = b x + d y + ty.
struct Affine {
  double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  Vec2 Direction(Vec2 p) const { return {a * p.x + c * p.y, b * p.x + d * p.y}; }
  Affine operator*(const Affine& o) const {
    return {a * o.a + c * o.b, b * o.a + d * o.b,        a * o.c + c * o.d,
            b * o.c + d * o.d, a * o.tx + c * o.ty + tx, b * o.tx + d * o.ty + ty};
  }
  // A map without area has no way back: its points all come from the origin.
  Affine Inverse() const {
    double area = a * d - b * c;
    if (area == 0) return {0, 0, 0, 0, 0, 0};
    double k = 1 / area;
    Affine r{d * k, -b * k, -c * k, a * k, 0, 0};
    Vec2 t = r.Direction({tx, ty});
    r.tx = -t.x;
    r.ty = -t.y;
    return r;
  }
};

/*
 * Holds two families of curves that share Power and Bounce. Those in kFunctions turn a time and a
 * duration into a part of the way, and take their overshoot, amplitude and period from the caller.
 * Part works on a ready fraction with its shapes fixed here, and Interpolate stretches its result
 * between two values. Back and elastic curves leave the range 0 to 1 on their way, so a caller
 * must bear values beyond both ends.
 */
#include "ui/kit/EaseManager.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace {

constexpr float kHalfPi = 1.570796f, kPiF = 3.141593f, kTwoPi = 6.283185f;

// Plain multiplication keeps the sign of a negative x for odd exponents: -0.5 to the third is
// -0.125.
float Power(float x, int exponent) {
  float result = 1;
  while (exponent-- > 0) result *= x;
  return result;
}
float Exp2(double x) { return static_cast<float>(std::exp2(x)); }
float Sin(double x) { return static_cast<float>(std::sin(x)); }
float Cos(double x) { return static_cast<float>(std::cos(x)); }

// Four parabolas that meet at a height of 1, the later ones with their lows at 0.75, 0.9375 and
// 0.984375. So the value touches 1, falls back less each time, and ends on 1.
float Bounce(float x) {
  if (x < 0.3636364f) return 7.5625f * x * x;
  if (x < 0.7272727f) return 7.5625f * Power(x - 0.5454546f, 2) + 0.75f;
  if (x < 0.9090909f) return 7.5625f * Power(x - 0.8181818f, 2) + 0.9375f;
  return 7.5625f * Power(x - 0.9545454f, 2) + 0.984375f;
}

// ----- normalised

template <int N>
float InPower(float t, float d, float, float) {
  // Like the other normalised curves it divides by d, which must not be 0.
  return Power(t / d, N);
}
template <int N>
float OutPower(float t, float d, float, float) {
  float y = 1 - t / d;
  return 1 - Power(y, N);
}
template <int N>
float InOutPower(float t, float d, float, float) {
  float u = 2 * t / d;
  // For N = 2, a quarter of the time gives u = 0.5 and 0.125; three quarters give u = 1.5 and
  // 0.875.
  return u < 1 ? 0.5f * Power(u, N) : 1 - 0.5f * Power(2 - u, N);
}

// The sine behind the elastic curves. A period of 0 takes the fallback, which the callers derive
// from the duration.
struct Wave {
  float amplitude, period, shift;
  Wave(float a, float p, float fallback) : amplitude(a), period(p == 0 ? fallback : p) {
    // asin(1 / a) exists only from a = 1 on, so smaller amplitudes count as 1, where the shift is
    // just a quarter period.
    if (a < 1) {
      amplitude = 1;
      shift = period / 4;
    } else {
      // With this shift, amplitude times At(0) is -1, which lets OutElastic start at 0 and
      // InElastic arrive at 1.
      shift = period / kTwoPi * static_cast<float>(std::asin(1.0 / a));
    }
  }
  float At(float time) const { return Sin((time - shift) * kTwoPi / period); }
};

float InElastic(float t, float d, float a, float p) {
  // The ends are returned outright, as the exponential never reaches 0: at t = 0 it would still be
  // 2 to the -10, about 0.001.
  if (t == 0 || t == d) return t == 0 ? 0 : 1;
  Wave wave(a, p, 0.3f * d);
  float y = t / d - 1;
  return -(wave.amplitude * Exp2(10 * y) * wave.At(y * d));
}
float OutElastic(float t, float d, float a, float p) {
  if (t == 0 || t == d) return t == 0 ? 0 : 1;
  Wave wave(a, p, 0.3f * d);
  return wave.amplitude * Exp2(-10 * t / d) * wave.At(t) + 1;
}
float InOutElastic(float t, float d, float a, float p) {
  float u = 2 * t / d;
  if (t == 0 || u == 2) return t == 0 ? 0 : 1;
  Wave wave(a, p, 0.45f * d);
  float y = u - 1;
  // Both halves give 0.5 at y = 0, so the curve has no jump in the middle.
  if (u < 1) return -0.5f * wave.amplitude * Exp2(10 * y) * wave.At(y * d);
  return 0.5f * wave.amplitude * Exp2(-10 * y) * wave.At(y * d) + 1;
}

// The number of an EaseType picks its entry, so the order here must stay that of the enum; a new
// ease goes to the same place in both.
constexpr EaseManager::EaseFunction kFunctions[] = {
    [](float t, float d, float, float) { return t / d; },
    [](float t, float d, float, float) { return 1 - Cos(t / d * kHalfPi); },
    [](float t, float d, float, float) { return Sin(t / d * kHalfPi); },
    [](float t, float d, float, float) { return -0.5f * (Cos(t * kPiF / d) - 1); },
    InPower<2>,
    OutPower<2>,
    InOutPower<2>,
    InPower<3>,
    OutPower<3>,
    InOutPower<3>,
    InPower<4>,
    OutPower<4>,
    InOutPower<4>,
    InPower<5>,
    OutPower<5>,
    InOutPower<5>,
    [](float t, float d, float, float) { return t == 0 ? 0 : Exp2(10 * (t / d - 1)); },
    [](float t, float d, float, float) { return t == d ? 1 : 1 - Exp2(-10 * t / d); },
    [](float t, float d, float, float) {
      if (t == 0 || t == d) return t == 0 ? 0.f : 1.f;
      float u = 2 * t / d;
      return u < 1 ? 0.5f * Exp2(10 * (u - 1)) : 0.5f * (2 - Exp2(-10 * (u - 1)));
    },
    [](float t, float d, float, float) { return 1 - std::sqrt(1 - Power(t / d, 2)); },
    [](float t, float d, float, float) { return std::sqrt(1 - Power(t / d - 1, 2)); },
    [](float t, float d, float, float) {
      float u = 2 * t / d;
      return u < 1 ? 0.5f * (1 - std::sqrt(1 - u * u)) : 0.5f * (std::sqrt(1 - Power(u - 2, 2)) + 1);
    },
    InElastic,
    OutElastic,
    InOutElastic,
    [](float t, float d, float o, float) { return Power(t / d, 2) * ((o + 1) * t / d - o); },
    [](float t, float d, float o, float) {
      // y runs from -1 to 0. Half way with o = 1.7 this gives 0.25 * 0.35 + 1, or 1.0875: past the
      // end, then back to it.
      float y = t / d - 1;
      return y * y * ((o + 1) * y + o) + 1;
    },
    [](float t, float d, float o, float) {
      float u = 2 * t / d, v = u - 2;
      // Widens the overshoot, since each half covers only half of the way. The halves meet at 0.5
      // whatever o is.
      o *= 1.525f;
      return u < 1 ? 0.5f * u * u * ((o + 1) * u - o) : 0.5f * (v * v * ((o + 1) * v + o) + 2);
    },
    [](float t, float d, float, float) { return 1 - Bounce((d - t) / d); },
    [](float t, float d, float, float) { return Bounce(t / d); },
    [](float t, float d, float, float) {
      return t < d / 2 ? 0.5f * (1 - Bounce((d - 2 * t) / d)) : 0.5f * Bounce((2 * t - d) / d) + 0.5f;
    },
};

// ----- from start to end, as parts of the way

constexpr float kBack = 1.70158f;
constexpr double kPiExact = 3.14159265358979323846;

// Dips below 0 before it rises: at 0.5 with kBack it is about -0.088, and BackOut mirrors that to
// 1.088.
float BackIn(float x, float s) { return x * x * ((s + 1) * x - s); }
float BackOut(float x, float s) { return 1 - BackIn(1 - x, s); }
// Taking off 0.001 brings the start close to 0, as 2 to the -10 is 0.00098; in return it ends at
// 0.999.
float ExpoIn(float x) { return x == 0 ? 0 : Exp2(10 * (x - 1)) - 0.001f; }
// The factor 1.001 makes up for the 0.001 that the exponential still lacks near the end.
float ExpoOut(float x) { return x == 1 ? 1 : static_cast<float>(1.001 * (1 - std::exp2(-10.0 * x))); }
float SineIn(float x) { return 1 - Cos(x * kPiExact / 2); }
float SineOut(float x) { return Sin(x * kPiExact / 2); }
float ElasticIn(float x) {
  // Just below 1 the sine is that of a quarter turn back, -1, so the curve runs into the 1
  // returned from there on.
  return x == 0 || x >= 1 ? (x == 0 ? 0.f : 1.f) : -Exp2(10 * x - 10) * Sin(kTwoPi * (3.33f * x - 3.58f));
}
float ElasticOut(float x) {
  return x == 0 || x >= 1 ? (x == 0 ? 0.f : 1.f) : Exp2(-10 * x) * Sin(kTwoPi * (3.33f * x - 0.25f)) + 1;
}

// One shape for the first half, another for the second.
template <class First, class Second>
float Halves(float x, const First& first, const Second& second) {
  // Each shape gets its own run from 0 to 1 and is halved. Out-in cubic at 0.75 is 0.5 + 0.125 /
  // 2, or 0.5625.
  return x < 0.5f ? first(2 * x) / 2 : 0.5f + second(2 * x - 1) / 2;
}

float PowerPart(int kind, int exponent, float x) {  // in, out, in-out, out-in
  auto in = [=](float y) { return Power(y, exponent); };
  auto out = [=](float y) { return 1 - Power(1 - y, exponent); };
  switch (kind) {
    case 0:
      return in(x);
    case 1:
      return out(x);
    case 2:
      return Halves(x, in, out);
    default:
      return Halves(x, out, in);
  }
}

float Part(InterpType type, float x) {
  auto in = [](float y) { return BackIn(y, kBack); };
  auto out = [](float y) { return BackOut(y, kBack); };
  auto bounceIn = [](float y) { return 1 - Bounce(1 - y); };
  switch (type) {
    case InterpType::Default:
    case InterpType::Linear:
      return std::clamp(x, 0.f, 1.f);
    case InterpType::InBack:
      return in(x);
    case InterpType::OutBack:
      return out(x);
    case InterpType::OutBackSmall:
      return BackOut(x, 1.1f);
    case InterpType::InOutBack:
      return Halves(
          x, [](float y) { return BackIn(y, 1.525f * kBack); }, [](float y) { return BackOut(y, 1.525f * kBack); });
    case InterpType::InOutBackSmall: {
      constexpr float s = 0.9f * kBack;
      // Fourth powers in place of squares, with a smaller s, keep the overshoot low; both branches
      // give 0.5 at u = 1.
      float u = 2 * x, v = u - 2;
      return u < 1 ? Power(u, 4) * ((s + 1) * u - s) / 2 : (Power(v, 4) * ((s + 1) * v + s) + 2) / 2;
    }
    case InterpType::OutInBack:
      return Halves(x, out, in);
    case InterpType::InQuad:
      return PowerPart(0, 2, x);
    case InterpType::OutQuad:
      return PowerPart(1, 2, x);
    case InterpType::InoutQuad:
      return PowerPart(2, 2, x);
    case InterpType::InCubic:
      return PowerPart(0, 3, x);
    case InterpType::OutCubic:
      return PowerPart(1, 3, x);
    case InterpType::InoutCubic:
      return PowerPart(2, 3, x);
    case InterpType::OutInCubic:
      return PowerPart(3, 3, x);
    case InterpType::InQuart:
      return PowerPart(0, 4, x);
    case InterpType::OutQuart:
      return PowerPart(1, 4, x);
    case InterpType::InOutQuart:
      return PowerPart(2, 4, x);
    case InterpType::OutInQuart:
      return PowerPart(3, 4, x);
    case InterpType::InQuint:
      return PowerPart(0, 5, x);
    case InterpType::OutQuint:
      return PowerPart(1, 5, x);
    case InterpType::InOutQuint:
      return PowerPart(2, 5, x);
    case InterpType::OutInQuint:
      return PowerPart(3, 5, x);
    case InterpType::InSine:
      return SineIn(x);
    case InterpType::OutSine:
      return SineOut(x);
    case InterpType::InOutSine:
      return (1 - Cos(kPiExact * x)) / 2;
    case InterpType::OutInSine:
      return Halves(x, SineOut, SineIn);
    case InterpType::InExpo:
      return ExpoIn(x);
    case InterpType::OutExpo:
      return ExpoOut(x);
    case InterpType::InOutExpo:
      if (x == 0 || x == 1) return x;
      // 1.0005 does for this half what 1.001 does in ExpoOut, so it ends within about 0.00001 of
      // 1.
      return x < 0.5f ? ExpoIn(2 * x) / 2 : static_cast<float>(1.0005 / 2 * (2 - std::exp2(-10.0 * (2 * x - 1))));
    case InterpType::OutInExpo:
      return Halves(x, ExpoOut, ExpoIn);
    case InterpType::OutBounce:
      return Bounce(x);
    case InterpType::InBounce:
      return bounceIn(x);
    case InterpType::InOutBounce:
      return Halves(x, bounceIn, Bounce);
    case InterpType::OutInBounce:
      return Halves(x, Bounce, bounceIn);
    case InterpType::InElastic:
      return ElasticIn(x);
    case InterpType::OutElastic:
      return ElasticOut(x);
    case InterpType::BothElastic:
      return Halves(x, ElasticIn, ElasticOut);
  }
  return 0;
}

}  // namespace

EaseManager::EaseFunction EaseManager::ToEaseFunction(EaseType ease) {
  // A negative number becomes a huge size_t, so the one comparison below catches both ends.
  size_t number = static_cast<size_t>(ease);
  return kFunctions[number < std::size(kFunctions) ? number : 0];
}

float Interpolate(InterpType type, float b, float to, float t, float d) {
  // A type outside the enum gives plain 0, not b.
  if (type < InterpType::Default || type > InterpType::BothElastic) return 0;
  // InQuad from 10 to 20, after 1 of 2 seconds: 10 + 10 * 0.25 = 12.5.
  return b + (to - b) * Part(type, t / (d == 0 ? 0.01f : d));
}

namespace AnimCurve {
// The power curves here divide by d themselves, so it must not be 0. From 0 to 10, after 1 of 4
// seconds, this gives 0.3125.
float InOutQuart(float b, float to, float t, float d) { return b + (to - b) * PowerPart(2, 4, t / d); }
float InoutCubic(float b, float to, float t, float d) { return b + (to - b) * PowerPart(2, 3, t / d); }
// By way of Interpolate, as OutSine is, so a d of 0 counts as 0.01 in these two.
float InOutSine(float b, float to, float t, float d) { return Interpolate(InterpType::InOutSine, b, to, t, d); }
float InoutQuad(float b, float to, float t, float d) { return b + (to - b) * PowerPart(2, 2, t / d); }
float OutQuad(float b, float to, float t, float d) { return b + (to - b) * PowerPart(1, 2, t / d); }
float OutSine(float b, float to, float t, float d) { return Interpolate(InterpType::OutSine, b, to, t, d); }
// Half way in time, 0.875 of the way is done.
float OutCubic(float b, float to, float t, float d) { return b + (to - b) * PowerPart(1, 3, t / d); }
}  // namespace AnimCurve

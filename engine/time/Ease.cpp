#include "engine/time/Ease.h"

#include <cmath>

#include "engine/core/Math.h"

namespace {

constexpr double kOvershoot = 1.70158;
constexpr double kPeriod = 0.3;  // of the elastic ones, in parts of the duration

double Bounce(double x) {
  if (x < 1 / 2.75) return 7.5625 * x * x;
  if (x < 2 / 2.75) return x -= 1.5 / 2.75, 7.5625 * x * x + 0.75;
  if (x < 2.5 / 2.75) return x -= 2.25 / 2.75, 7.5625 * x * x + 0.9375;
  return x -= 2.625 / 2.75, 7.5625 * x * x + 0.984375;
}

// A flash rises ever faster; with a single one that is all there is to it.
double Flash(double x) { return x * x; }

// The shapes that start slowly. The others are made of them: turned round, or one after the other.
double In(Ease shape, double x) {
  switch (shape) {
    case Ease::InSine:
      return 1 - std::cos(x * kPi / 2);
    case Ease::InQuad:
      return x * x;
    case Ease::InCubic:
      return x * x * x;
    case Ease::InQuart:
      return x * x * x * x;
    case Ease::InQuint:
      return x * x * x * x * x;
    case Ease::InExpo:
      return x == 0 ? 0 : std::exp2(10 * (x - 1));
    case Ease::InCirc:
      return 1 - std::sqrt(std::max(0.0, 1 - x * x));
    case Ease::InElastic:
      return x == 0 || x == 1 ? x : -std::exp2(10 * (x - 1)) * std::sin((x - 1 - kPeriod / 4) * 2 * kPi / kPeriod);
    case Ease::InBack:
      return x * x * ((kOvershoot + 1) * x - kOvershoot);
    case Ease::InBounce:
      return 1 - Bounce(1 - x);
    default:
      return x;
  }
}

}  // namespace

double Eased(Ease ease, double x) {
  x = Clamp01(x);
  if (ease == Ease::InFlash) return Flash(x);
  int number = static_cast<int>(ease);
  if (number <= 0) return x;
  Ease in = static_cast<Ease>((number - 1) / 3 * 3 + 1);
  switch ((number - 1) % 3) {
    case 0:
      return In(in, x);
    case 1:
      return 1 - In(in, 1 - x);
    default:
      return x < 0.5 ? In(in, 2 * x) / 2 : 1 - In(in, 2 - 2 * x) / 2;
  }
}

/*
 * Evaluates a curve through timed keys as cubic Hermite pieces and adds keys with matching slopes;
 * both search by time, so the keys must be in ascending order.
 */
#include "engine/time/Curve.h"

#include <algorithm>

double Curve::At(double time) const {
  if (keys.empty()) return 0;
  if (time <= keys.front().time) return keys.front().value;
  if (time >= keys.back().time) return keys.back().value;
  auto to =
      std::upper_bound(keys.begin(), keys.end(), time, [](double t, const CurveKey& key) { return t < key.time; });
  // The checks above leave a time strictly between two keys, so both neighbours exist.
  auto from = to - 1;
  double length = to->time - from->time;
  // Slopes are per unit of time, hence the factor length below. Between 0 and 10 with flat slopes,
  // halfway gives 5.
  double t = (time - from->time) / length, t2 = t * t, t3 = t2 * t;
  return (2 * t3 - 3 * t2 + 1) * from->value + (t3 - 2 * t2 + t) * length * from->out + (3 * t2 - 2 * t3) * to->value +
         (t3 - t2) * length * to->in;
}

void Curve::AddSmooth(double time, double value) {
  auto at =
      std::upper_bound(keys.begin(), keys.end(), time, [](double t, const CurveKey& key) { return t < key.time; });
  // Stays flat at either end. Otherwise it is the mean of both sides: (1, 3) between (0, 0) and
  // (2, 4) has slopes 3 and 1, so 2.
  double slope = 0;
  if (at != keys.begin() && at != keys.end()) {
    const CurveKey& before = at[-1];
    slope = ((value - before.value) / (time - before.time) + (at->value - value) / (at->time - time)) / 2;
  }
  keys.insert(at, {time, value, slope, slope});
}

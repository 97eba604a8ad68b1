// A drawn curve: keys with a slope on either side, joined smoothly. Before the first key and after the last it holds.
#pragma once

#include <vector>

#include "engine/core/Fields.h"

struct CurveKey {
  double time = 0, value = 0;
  double in = 0, out = 0;  // slopes
  FIELDS(CurveKey, time, value, in, out)
};

class Curve {
 public:
  Curve() = default;
  explicit Curve(std::vector<CurveKey> keys) : keys(std::move(keys)) {}

  double At(double time) const;
  double Length() const { return keys.empty() ? 0 : keys.back().time; }
  // A key whose slope leads from its neighbours to one another.
  void AddSmooth(double time, double value);

  std::vector<CurveKey> keys;  // by time
  FIELDS(Curve, keys)
};

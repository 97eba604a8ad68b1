// How a picture is drawn when not plainly: the name of an effect and its named values. Each picture has its own copy,
// whose values may be animated by name. An effect that the drawing doesn't know draws plain.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/Fields.h"

class Material {
 public:
  std::string effect;  // empty: plain
  std::map<std::string, double> numbers;
  std::map<std::string, Color> colors;
  std::map<std::string, Vec3> vectors;
  FIELDS(Material, effect, numbers, colors, vectors)

  bool IsPlain() const { return effect.empty(); }
  double Number(const std::string& name, double otherwise = 0) const;
  Color ColorOf(const std::string& name, Color otherwise = {}) const;
  Vec3 Vector(const std::string& name, Vec3 otherwise = {}) const;

  static Material Grey();
};

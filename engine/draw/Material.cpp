/*
 * Looks up a material's named values, with the caller's fallback for a name that isn't set, and
 * makes the grey material.
 */
#include "engine/draw/Material.h"

namespace {
template <class T>
T Look(const std::map<std::string, T>& values, const std::string& name, T otherwise) {
  // Searched with find, as [] would add the missing name to the map.
  auto found = values.find(name);
  return found == values.end() ? otherwise : found->second;
}
}  // namespace

double Material::Number(const std::string& name, double otherwise) const { return Look(numbers, name, otherwise); }
Color Material::ColorOf(const std::string& name, Color otherwise) const { return Look(colors, name, otherwise); }
Vec3 Material::Vector(const std::string& name, Vec3 otherwise) const { return Look(vectors, name, otherwise); }

Material Material::Grey() {
  Material grey;
  grey.effect = "UI/ImageGreyShader";
  return grey;
}

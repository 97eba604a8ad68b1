// The component classes that templates may name. Each subsystem's register.cpp adds its own.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/objects/Component.h"

class TypeRegistry {
 public:
  static TypeRegistry& Get();

  template <class T>
  void Add() {
    types_.emplace(std::string(TypeName<T>()), &ComponentTypeOf<T>());
  }
  // Null when there is none of that name.
  const ComponentType* Find(std::string_view name) const;
  const std::map<std::string, const ComponentType*, std::less<>>& All() const { return types_; }

 private:
  std::map<std::string, const ComponentType*, std::less<>> types_;
};

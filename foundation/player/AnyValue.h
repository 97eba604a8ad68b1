// A value of any type that is asked for as the type it was given with.
#pragma once

#include <any>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/core/Ref.h"
#include "engine/core/Str.h"

// Texts are always kept as std::string, whatever they come as.
template <class T>
std::any ToAny(T&& value) {
  if constexpr (std::is_convertible_v<T, std::string_view>) {
    return std::string(std::string_view(value));
  } else {
    return std::any(std::forward<T>(value));
  }
}

// Throws, with the name of what was asked for, when it holds another type.
template <class T>
const T& FromAny(const std::any& value, std::string_view name) {
  if (const T* found = std::any_cast<T>(&value)) return *found;
  throw std::invalid_argument(Str(name, " holds no ", TypeName<T>()));
}

// Enumerations that know the names of their values: ENUM(Kind, None = -1, Simple, Cub = 13). Names are keys of saved
// data. One text and one argument list, no macro recursion, so the list may be as long as it needs to be.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

#define ENUM(Name, ...)                  \
  enum class Name : int { __VA_ARGS__ }; \
  constexpr const char* EnumText(Name) { return #__VA_ARGS__; }
#define ENUM_IN_CLASS(Name, ...)         \
  enum class Name : int { __VA_ARGS__ }; \
  friend constexpr const char* EnumText(Name) { return #__VA_ARGS__; }

struct EnumNames {
  explicit EnumNames(const char* text);
  std::map<int, std::string> byValue;  // the first name where two have one value
  std::map<std::string, int, std::less<>> byName;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E e) { EnumText(e); };

template <NamedEnum E>
const EnumNames& NamesOf() {
  static const EnumNames names(EnumText(E{}));
  return names;
}

// The name of a value; its number when it has none.
template <NamedEnum E>
std::string ToName(E value) {
  auto found = NamesOf<E>().byValue.find(static_cast<int>(value));
  return found == NamesOf<E>().byValue.end() ? std::to_string(static_cast<int>(value)) : found->second;
}

template <NamedEnum E>
std::optional<E> FromName(std::string_view name) {
  auto found = NamesOf<E>().byName.find(name);
  if (found == NamesOf<E>().byName.end()) return std::nullopt;
  return static_cast<E>(found->second);
}

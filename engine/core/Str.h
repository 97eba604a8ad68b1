// Text from pieces: Str("level ", 7, " has no text"). Numbers always with a point, in their shortest form.
#pragma once

#include <charconv>
#include <concepts>
#include <string>
#include <string_view>
#include <type_traits>

inline void AppendPiece(std::string& out, std::string_view piece) { out += piece; }
inline void AppendPiece(std::string& out, char piece) { out += piece; }
template <std::same_as<bool> T>
void AppendPiece(std::string& out, T piece) {
  out += piece ? "true" : "false";
}

template <class T>
  requires((std::is_arithmetic_v<T> && !std::is_same_v<T, bool>) || std::is_enum_v<T>)
void AppendPiece(std::string& out, T piece) {
  if constexpr (std::is_enum_v<T>) {
    AppendPiece(out, static_cast<std::underlying_type_t<T>>(piece));
  } else {
    char buffer[64];
    out.append(buffer, std::to_chars(buffer, buffer + sizeof buffer, piece).ptr);
  }
}

template <class... Pieces>
std::string Str(const Pieces&... pieces) {
  std::string out;
  (AppendPiece(out, pieces), ...);
  return out;
}

/*
 * Turns colours into hexadecimal text and back, with alpha written only when it does not round to
 * 255.
 */
#include "engine/core/Math.h"

#include <charconv>
#include <cstdio>

std::string Color::FieldText() const {
  // Clamps, then rounds: 0.5 gives 127.5, so 128, written 80.
  auto part = [](float v) { return static_cast<int>(std::lround(std::clamp(v, 0.f, 1.f) * 255)); };
  char text[10];
  int length = std::snprintf(text, sizeof text, "#%02x%02x%02x", part(r), part(g), part(b));
  if (part(a) != 255) length += std::snprintf(text + length, sizeof text - length, "%02x", part(a));
  return {text, static_cast<size_t>(length)};
}

bool Color::ReadFieldText(std::string_view text) {
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
  // Alpha starts at 1 for the form without it. The colour is assigned after the loop, so refused
  // text leaves it unchanged.
  float parts[4] = {0, 0, 0, 1};
  for (size_t i = 1, n = 0; i < text.size(); i += 2, ++n) {
    int value = 0;
    auto [end, error] = std::from_chars(text.data() + i, text.data() + i + 2, value, 16);
    if (error != std::errc{} || end != text.data() + i + 2) return false;
    parts[n] = static_cast<float>(value) / 255;
  }
  *this = {parts[0], parts[1], parts[2], parts[3]};
  return true;
}

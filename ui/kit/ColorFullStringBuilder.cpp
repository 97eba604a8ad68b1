/*
 * Keeps at most one colour tag of its own open: a change closes the last before it opens the next.
 */
#include "ui/kit/ColorFullStringBuilder.h"

#include <cmath>
#include <cstdio>

ColorFullStringBuilder& ColorFullStringBuilder::ChangeColor(Color color) {
  if (color == tempColor) return *this;
  if (tempColor != kNone) stringBuilder += "</color>";
  tempColor = color;
  if (color == kNone) return *this;
  // 0.5 gives lround(127.5), 128, written as 80.
  auto part = [](float value) { return static_cast<unsigned>(std::lround(Clamp01(value) * 255)); };
  char tag[24];
  std::snprintf(tag, sizeof tag, "<color=#%02X%02X%02X%02X>", part(color.r), part(color.g), part(color.b),
                part(color.a));
  stringBuilder += tag;
  return *this;
}

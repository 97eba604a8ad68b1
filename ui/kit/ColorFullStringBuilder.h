// Builds a text whose parts have colours of their own.
//
//   ColorFullStringBuilder::Builder().ChangeColor(gold).AppendString("3").ChangeColor({0, 0, 0, 0}).ToString()
#pragma once

#include <string>
#include <string_view>

#include "engine/core/Math.h"

class ColorFullStringBuilder {
 public:
  static constexpr Color kNone{0, 0, 0, 0};  // the text's own; also closes the last colour

  static ColorFullStringBuilder Builder(size_t capacity = 0) { return ColorFullStringBuilder(capacity); }
  ColorFullStringBuilder& ChangeColor(Color color);
  ColorFullStringBuilder& AppendString(std::string_view text) {
    stringBuilder += text;
    return *this;
  }
  const std::string& ToString() const { return stringBuilder; }

 private:
  explicit ColorFullStringBuilder(size_t capacity) { stringBuilder.reserve(capacity); }

  std::string stringBuilder;
  Color tempColor = kNone;
};

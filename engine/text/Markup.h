// A text's characters and the tags that each stands in.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

// What stands for a <quad> among the characters.
constexpr char32_t kQuadCharacter = 0xFFFC;

struct Markup {
  // One tag with those around it. The first style is that of plain text.
  struct Style {
    int around = -1;
    std::string_view tag;  // "<color=red>"
    bool colored = false, bold = false, slanted = false;
    Color color;
    float size = 0;       // 0: the text's own
    float quadWidth = 0;  // of a <quad>, in parts of its size
  };
  struct Character {
    char32_t code;
    int byte;
    int style;
  };
  std::vector<Style> styles;
  std::vector<Character> characters;

  // Views into the content: it must outlive this.
  static Markup Read(std::string_view content, bool hasTags);
  // The characters as a text again, each in its tags, in whatever order they are now.
  std::string Write(const std::vector<Character>& order) const;
};

// One installed font, as FreeType and HarfBuzz read it. Lengths are in parts of the font size, y up.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/Math.h"

struct FT_FaceRec_;
struct hb_font_t;

struct GlyphPlace {
  uint32_t glyph = 0;
  int cluster = 0;  // the first of the characters that it shows
  double advance = 0;
  Vec2 offset;
};

// What a glyph looks like at some size: coverage, the top row first.
struct GlyphShape {
  int width = 0, height = 0;
  int left = 0, top = 0;  // of the upper left corner, in pixels from where the glyph stands
  std::vector<uint8_t> coverage;
};

class Typeface {
 public:
  // Null when no installed font is of that family. Found once, kept until the program ends.
  static Typeface* Find(const std::string& family, bool bold);
  ~Typeface();

  uint32_t GlyphOf(char32_t character) const;  // 0: it has none
  double Advance(uint32_t glyph) const;
  const Rect& Box(uint32_t glyph);  // empty for a space
  double Ascent() const { return ascent_; }
  double Descent() const { return descent_; }

  // Places the characters of one script: joined and reordered as Hindi needs it, or only kerned.
  enum class Shaping { Full, Kerning };
  std::vector<GlyphPlace> Shape(std::u32string_view characters, Shaping shaping);

  struct Look {
    double pixels;    // the font size
    double heavier;   // in pixels
    double outgrown;  // drawn this much larger on all sides, in pixels
    bool slanted;
  };
  GlyphShape Draw(uint32_t glyph, const Look& look) const;

 private:
  Typeface(const std::string& file, int index);
  std::string file_;
  int index_;
  FT_FaceRec_* face_ = nullptr;
  hb_font_t* shaper_ = nullptr;
  double unit_ = 1, ascent_ = 0, descent_ = 0;
  std::unordered_map<uint32_t, Rect> boxes_;
};

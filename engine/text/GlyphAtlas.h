// The letters drawn so far, side by side on a few large textures.
#pragma once

#include <cstdint>

#include "engine/core/Math.h"

class Texture;
class Typeface;

struct GlyphLook {
  const Typeface* typeface = nullptr;
  uint32_t glyph = 0;
  // In quarters of a pixel, so that sizes that can't be told apart share one picture.
  int16_t size = 0, heavier = 0, outgrown = 0;
  bool slanted = false;
  bool operator==(const GlyphLook&) const = default;
};

struct GlyphPicture {
  const Texture* page = nullptr;  // none: nothing to be seen
  Rect uv;                        // on the page
  Rect box;                       // in pixels, from where the letter stands
};

namespace GlyphAtlas {

const GlyphPicture& Get(const GlyphLook& look);
// To be asked before a text is drawn: when the number is another one, pictures got before are gone.
int Generation();

}  // namespace GlyphAtlas

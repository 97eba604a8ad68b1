// The font of the number on a level's button.
#pragma once

#include "engine/core/Asset.h"
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"

class Font;

ENUM(LevelFontType, Pink, Red, ThreeStar, White, Dungeon)

struct LevelFont {
  ::LevelFontType LevelFontType = ::LevelFontType::White;
  Asset<::Font> Font;
  FIELDS(LevelFont, LevelFontType, Font)
};

// Fonts that a scene names for others.
#pragma once

#include "engine/text/Font.h"
#include "foundation/runtime/Singletons.h"

// Of the shop's price labels: for a price, and for the word that stands in for one. None is the game's own.
class FontManager : public ComponentSingleton<FontManager> {
 public:
  Asset<Font> PoetsenOne_Regular, coopblack;
  FIELDS(FontManager, PoetsenOne_Regular, coopblack)
};

// Puts another font behind the Korean one's name, where the remote settings ask for that.
class LanguageManager : public ComponentSingleton<LanguageManager> {
 public:
  Asset<::Font> Font;
  FIELDS(LanguageManager, Font)
  METHODS(LanguageManager, Init)

  void Init();
  void OnStart() override { Init(); }
};

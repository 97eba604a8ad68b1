// A typeface of the game: installed families in the order in which they are asked for a character. What none of them
// has comes from the family of the present language, then from whichever installed one knows it.
#pragma once

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Fields.h"

class Typeface;
struct AssetFile;

class Font : public AssetData {
 public:
  struct Family {
    std::string family;  // as the system names it
    bool bold = true;
    // How much thicker its strokes are drawn, and how much larger it is: both in parts of the font size.
    float heavier = 0;
    float scale = 1;
    FIELDS(Family, family, bold, heavier, scale)
  };
  std::vector<Family> families;
  FIELDS(Font, families)

  static std::shared_ptr<Font> FromJson(const AssetFile& file);
  static void Check(Font& font);  // throws when a family isn't installed
  // What texts without a font are drawn in.
  static Asset<Font> Default();
  // Chinese characters look different from country to country, so each language names its own family.
  static void SetLanguageFamily(std::string family);

  // Who draws a character, and how.
  struct Source {
    Typeface* typeface = nullptr;
    float heavier = 0;
    float scale = 1;
    bool operator==(const Source&) const = default;
  };
  const Source& SourceOf(char32_t character) const;
  // From the baseline, in parts of the font size; both positive.
  double Ascent() const;
  double Descent() const;
  // Changes whenever the same text may come out differently.
  static int Generation();

 private:
  Source Find(char32_t character) const;
  const Source& First() const;  // the one whose lines all others stand on
  mutable std::unordered_map<char32_t, Source> known_;
  mutable int generation_ = -1;
};

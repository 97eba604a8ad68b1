#include "account/OutsideName.h"

#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "foundation/player/FilterSensitiveWords.h"

std::string OutsideName(std::string_view text) {
  constexpr size_t kLongest = 30;  // characters: as many as the game lets one type
  std::u32string name = ToCharacters(text.substr(0, 4 * kLongest));
  std::erase_if(name, [](char32_t character) { return character < ' ' || character == '<' || character == '>'; });
  return FilterSensitiveWords::FilterSensitiveWord(std::string(Trimmed(ToUtf8(name.substr(0, kLongest)))));
}

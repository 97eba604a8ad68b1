/*
 * Turns UTF-8 into code points and back, and changes the case of letters. ToCharacters and ToUtf8
 * loop over NextCharacter and AppendCharacter, which handle one character each. Broken input never
 * stops a walk: it yields U+FFFD and moves on by one byte.
 */
#include "engine/core/Utf8.h"

#include <algorithm>
#include <cctype>

char32_t NextCharacter(std::string_view text, size_t& place) {
  // The place must lie before the end of the text.
  auto first = static_cast<unsigned char>(text[place++]);
  if (first < 0x80) return first;
  int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
  // Bytes 0x80 to 0xC1 can't start a character, and those above 0xF4 would pass U+10FFFF.
  if (first < 0xC2 || first > 0xF4 || place + more > text.size()) return 0xFFFD;
  // Keeps the payload bits of the first byte: C3 A9 gives 3, then 3 << 6 | 0x29 = 0xE9.
  char32_t character = first & (0x3F >> more);
  for (int i = 0; i < more; ++i) {
    auto next = static_cast<unsigned char>(text[place + i]);
    if ((next & 0xC0) != 0x80) return 0xFFFD;
    character = character << 6 | (next & 0x3F);
  }
  place += more;
  return character;
}

// The first byte tells the length, the others carry six bits each: 0x20AC becomes E2 82 AC.
void AppendCharacter(std::string& text, char32_t c) {
  if (c < 0x80) {
    text += static_cast<char>(c);
    return;
  }
  if (c < 0x800) {
    text += static_cast<char>(0xC0 | c >> 6);
  } else {
    if (c < 0x10000) {
      text += static_cast<char>(0xE0 | c >> 12);
    } else {
      text += static_cast<char>(0xF0 | c >> 18);
      text += static_cast<char>(0x80 | (c >> 12 & 0x3F));
    }
    text += static_cast<char>(0x80 | (c >> 6 & 0x3F));
  }
  text += static_cast<char>(0x80 | (c & 0x3F));
}

std::u32string ToCharacters(std::string_view text) {
  std::u32string characters;
  for (size_t place = 0; place < text.size();) characters += NextCharacter(text, place);
  return characters;
}

std::string ToUtf8(std::u32string_view characters) {
  std::string text;
  for (char32_t c : characters) AppendCharacter(text, c);
  return text;
}

std::string Lowered(std::string_view text) {
  std::string lowered(text);
  // Takes unsigned char because std::tolower is undefined for negative values.
  std::ranges::transform(lowered, lowered.begin(), [](unsigned char letter) { return std::tolower(letter); });
  return lowered;
}

std::string Uppered(std::string_view text) {
  std::string uppered(text);
  std::ranges::transform(uppered, uppered.begin(), [](unsigned char letter) { return std::toupper(letter); });
  return uppered;
}

char32_t Capital(char32_t letter) {
  auto isIn = [letter](char32_t first, char32_t last) { return letter >= first && letter <= last; };
  // 0xF7 is the division sign, which has no capital.
  if (isIn('a', 'z') || (isIn(0xE0, 0xFE) && letter != 0xF7) || isIn(0x430, 0x44F)) return letter - 0x20;
  if (isIn(0x450, 0x45F)) return letter - 0x50;
  // Must come before the rule for pairs, which would make it 0x130.
  if (letter == 0x131) return 'I';
  // Its capital lies outside the block where the others are 0x20 lower.
  if (letter == 0xFF) return 0x178;
  // From here on a capital stands right before its small letter: at odd numbers in two stretches, else at even ones.
  if (isIn(0x139, 0x148) || isIn(0x179, 0x17E)) return letter % 2 == 0 ? letter - 1 : letter;
  bool isPaired = isIn(0x100, 0x137) || isIn(0x14A, 0x177) || isIn(0x1A0, 0x1A5) || isIn(0x48A, 0x4BF) ||
                  isIn(0x1E00, 0x1E95) || isIn(0x1EA0, 0x1EFF);
  // An even small letter, so the rule for odd ones would miss it.
  if (letter == 0x1B0) return 0x1AF;
  return isPaired && letter % 2 == 1 ? letter - 1 : letter;
}

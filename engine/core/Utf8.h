// Texts are UTF-8; these go through them character by character.
#pragma once

#include <string>
#include <string_view>

// The character that starts at a byte; the place moves behind it. A broken one reads as U+FFFD and takes one byte.
char32_t NextCharacter(std::string_view text, size_t& place);
void AppendCharacter(std::string& text, char32_t character);

std::u32string ToCharacters(std::string_view text);
std::string ToUtf8(std::u32string_view characters);

// A to Z only.
std::string Lowered(std::string_view text);
std::string Uppered(std::string_view text);
// Of any letter in the Latin and Cyrillic alphabets; all else comes back as it is.
char32_t Capital(char32_t letter);

// Which script a character belongs to.
#pragma once

// The joined forms included.
inline bool IsArabic(char32_t c) {
  return (c >= 0x600 && c < 0x780) || (c >= 0xFB50 && c < 0xFE00) || (c >= 0xFE70 && c < 0xFEFF);
}
inline bool IsThai(char32_t c) { return c >= 0xE00 && c < 0xE80; }

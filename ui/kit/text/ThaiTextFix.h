// Moves Thai marks apart that would collide, for a text whose `stacksMarks` is off because its font can't place them.
// Every other text has them in their places already, and is left alone.
#pragma once

#include <string_view>

#include "engine/ui/Graphic.h"

class ThaiTextUtil {
 public:
  static bool IsSelfToneMark(char32_t c) { return Has(toneMarkAndVowel, c); }
  static bool IsSelfSpecailToneMark(char32_t c) { return Has(vowelUp, c); }
  static bool IsToneMarkNext(char32_t c) { return c == vowelUp1; }
  static bool IsSelfSpecailConsonant(char32_t c) { return Has(specailConsonant, c); }
  static bool IsSelfVowelDown(char32_t c) { return c == vowelDown; }

 private:
  static bool Has(std::u32string_view characters, char32_t c) { return characters.find(c) != characters.npos; }

  static constexpr auto toneMarkAndVowel = U"\u0E48\u0E49\u0E4A\u0E4B\u0E34\u0E35\u0E36\u0E37\u0E4C\u0E47\u0E31\u0E4D";
  static constexpr auto vowelUp = U"\u0E31\u0E4D";                 // what is stacked on these stays centred
  static constexpr auto specailConsonant = U"\u0E1B\u0E1D\u0E1F";  // tall ones
  static constexpr char32_t vowelUp1 = 0x0E33, vowelDown = 0x0E38;
};

class ThaiTextFix : public MeshModifier {
 public:
  void ModifyMesh(UIMesh& mesh) override;
};

// Marks a text that holds Thai; it does nothing itself.
class I2Thai : public Component {};

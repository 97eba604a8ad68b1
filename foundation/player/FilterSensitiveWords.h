// Keeps insults out of names that others see. The words stand in Senticaswords/SenticasWords.txt, separated by commas.
#pragma once

#include <string>

class FilterSensitiveWords {
 public:
  static bool IsContainSensitiveWords(const std::string& word);
  // With "****" for each of the words.
  static std::string FilterSensitiveWord(std::string text);
};

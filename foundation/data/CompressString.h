// Texts and lists of small numbers as short texts: gzip in Base64. The empty text stands for nothing in both
// directions; what can't be read gives none.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/data/DataSet.h"

class CompressString {
 public:
  static std::string GZipCompressString(std::string_view text);
  static std::optional<std::string> GZipDecompressString(std::string_view text);

  // Nothing in the game calls these.
  static std::optional<std::string> GetStringByString(std::string_view text) { return GZipDecompressString(text); }
  static std::optional<DataSet> GetDatasetByString(std::string_view text);
  // Digits with at most one point, which isn't last, and a minus sign in front. A lone minus sign counts too.
  static bool IsNumber(std::string_view text);
};

class CompressIntsToString {
 public:
  // One byte a number: what is above 255 becomes 255, what is below 0 wraps.
  static std::string CompressIntsToCompressString(std::span<const int> ints);
  static std::optional<std::vector<int>> DepressionStringToInts(std::string_view text);
};

#include "foundation/data/CompressString.h"

#include <algorithm>

#include "engine/store/Encoding.h"

std::string CompressString::GZipCompressString(std::string_view text) {
  return text.empty() ? "" : ToBase64(Gzip(text));
}

std::optional<std::string> CompressString::GZipDecompressString(std::string_view text) {
  if (text.empty()) return "";
  auto packed = FromBase64(text);
  return packed ? Gunzip(*packed) : std::nullopt;
}

std::string CompressIntsToString::CompressIntsToCompressString(std::span<const int> ints) {
  std::string bytes;
  for (int number : ints) bytes += static_cast<char>(std::min(number, 255));
  return CompressString::GZipCompressString(bytes);
}

std::optional<std::vector<int>> CompressIntsToString::DepressionStringToInts(std::string_view text) {
  auto bytes = CompressString::GZipDecompressString(text);
  if (!bytes) return std::nullopt;
  std::vector<int> numbers;
  for (unsigned char byte : *bytes) numbers.push_back(byte);
  return numbers;
}

// ----- nothing in the game calls these

std::optional<DataSet> CompressString::GetDatasetByString(std::string_view text) {
  auto xml = GZipDecompressString(text);
  return xml ? DataSet::FromXml(*xml) : std::nullopt;
}

bool CompressString::IsNumber(std::string_view text) {
  if (text == "-") return true;
  if (text.starts_with('-')) text.remove_prefix(1);
  return !text.empty() && text.back() != '.' && std::count(text.begin(), text.end(), '.') <= 1 &&
         text.find_first_not_of("0123456789.") == text.npos;
}

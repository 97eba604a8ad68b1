#include "foundation/player/FilterSensitiveWords.h"

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"

namespace {

Static<std::optional<std::vector<std::string>>> sensitiveWords;

// Read once a run, also when there are none.
const std::vector<std::string>& SensitiveWords() {
  if (*sensitiveWords) return **sensitiveWords;
  std::vector<std::string>& words = sensitiveWords->emplace();
  Asset<TextAsset> file = Assets::Load<TextAsset>("Senticaswords/SenticasWords");
  if (!file) return words;
  std::string_view text = file->text;
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  for (std::string_view word : Split(text, ",")) {
    if (!word.empty()) words.emplace_back(word);
  }
  return words;
}

}  // namespace

bool FilterSensitiveWords::IsContainSensitiveWords(const std::string& word) {
  return std::ranges::any_of(SensitiveWords(), [&](auto& one) { return word.find(one) != word.npos; });
}

std::string FilterSensitiveWords::FilterSensitiveWord(std::string text) {
  constexpr std::string_view kStars = "****";
  for (const std::string& word : SensitiveWords()) {
    for (size_t at = text.find(word); at != text.npos; at = text.find(word, at + kStars.size())) {
      text.replace(at, word.size(), kStars);
    }
  }
  return text;
}

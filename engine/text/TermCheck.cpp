#include "engine/text/TermCheck.h"

#include <map>
#include <set>

#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/text/Language.h"
#include "engine/text/Localization.h"

namespace {

constexpr std::string_view kEnding = ".Terms.json";

// Both "{[NAME]}" and "{0}", in one order whatever the sentence's.
std::string ParametersOf(const std::string& text) {
  std::set<std::string> names;
  for (size_t begin = 0, end; (begin = text.find('{', begin)) != text.npos; begin = end) {
    if ((end = text.find('}', begin)) == text.npos) break;
    names.insert(text.substr(begin, end + 1 - begin));
  }
  std::string all;
  for (const std::string& name : names) all += name;
  return all.empty() ? "no parameter" : all;
}

std::string LanguagesLacking(const std::map<std::string, std::string>& texts) {
  std::string lacking;
  for (const std::string& language : Localization::Languages()) {
    auto text = texts.find(language);
    if (text == texts.end() || text->second.empty()) lacking += Str(lacking.empty() ? "" : ", ", language);
  }
  return lacking;
}

void CheckTexts(const std::string& file, const std::string& term, const std::map<std::string, std::string>& texts,
                ContentProblems& problems) {
  auto english = texts.find("English");
  if (english == texts.end()) return problems.push_back({file, term, "no English text", "one"});
  if (std::string lacking = LanguagesLacking(texts); !lacking.empty())
    problems.push_back({file, term, "no text in " + lacking, "one in every language"});
  std::string expected = ParametersOf(english->second);
  for (const auto& [language, text] : texts) {
    if (!Localization::HasLanguage(language)) problems.push_back({file, term, language, "a language of the game"});
    if (std::string found = ParametersOf(text); found != expected)
      problems.push_back({file, Str(term, "/", language), found, expected});
  }
}

}  // namespace

void CheckTerms(ContentProblems& problems) {
  std::map<std::string, std::string> fileOfTerm;
  for (const std::string& file : Assets::AllFiles()) {
    if (!file.ends_with(kEnding)) continue;
    auto asset = Assets::LoadRecord<Terms>(file.substr(0, file.size() - kEnding.size()));
    if (!asset) continue;
    for (const auto& [term, texts] : asset->value.terms) {
      if (auto [first, isNew] = fileOfTerm.emplace(term, file); !isNew)
        problems.push_back({asset->origin, term, Str("a term that ", first->second, " has too"), "it in one file"});
      CheckTexts(asset->origin, term, texts, problems);
    }
  }
}

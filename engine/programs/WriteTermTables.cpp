// WriteTermTables RESOURCES: gathers the features' terms in RESOURCES/Terms into one table a language, with English
// where a text is missing. Slips other than an unreadable file are left to the content check.
#include <filesystem>
#include <iostream>

#include "engine/core/Json.h"
#include "engine/store/Files.h"
#include "engine/text/Language.h"
#include "engine/text/Localization.h"

int main(int count, char** arguments) {
  if (count != 2) return 2;
  std::filesystem::path resources = arguments[1];
  Terms all;
  for (const std::string& file : Files::List(resources / "Terms")) {
    Terms some;
    ContentProblems problems;
    if (!FromJson(Files::Read(resources / "Terms" / file).value_or(""), some, &problems)) {
      problems.front().file = "data/resources/Terms/" + file;
      std::cerr << problems.front().Text() << "\n";
      return 1;
    }
    all.terms.merge(some.terms);
  }
  for (const std::string& language : Localization::Languages()) {
    TermTable table;
    for (auto& [term, texts] : all.terms) table.texts[term] = texts[texts.contains(language) ? language : "English"];
    if (!Files::Write(resources / "Localization" / (language + ".TermTable.json"), ToJson(table))) return 1;
  }
}

// What the game knows of languages and their words.
#pragma once

#include <map>
#include <string>

#include "engine/core/Fields.h"

// As it stands in data/resources/Localization/.
struct Language {
  bool rightToLeft = false;
  std::string family;                        // of installed fonts, for what the game's own lack
  std::map<std::string, std::string> fonts;  // the game's font for a name that texts ask for
  FIELDS(Language, rightToLeft, family, fonts)
};

// One feature's file in data/resources/Terms/: each term with its texts, by language.
struct Terms {
  std::map<std::string, std::map<std::string, std::string>> terms;
  FIELDS(Terms, terms)
};

// All terms in one language. The build gathers it from the features' files, so that a start reads one language, not 24.
struct TermTable {
  std::map<std::string, std::string> texts;
  FIELDS(TermTable, texts)
};

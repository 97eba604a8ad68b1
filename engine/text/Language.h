// One language's table, as it stands in data/resources/Localization/.
#pragma once

#include <map>
#include <string>

#include "engine/core/Fields.h"

struct Language {
  bool rightToLeft = false;
  std::string family;                        // of installed fonts, for what the game's own lack
  std::map<std::string, std::string> fonts;  // the game's font for a name that texts ask for
  std::map<std::string, std::string> terms;
  FIELDS(Language, rightToLeft, family, fonts, terms)
};

// The game's texts in the player's language. Each has a key, its term; a feature's terms stand in one file of
// data/resources/Terms/, all languages side by side. A term that a language lacks is shown in English; one that nobody
// knows is shown as it is.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/text/Font.h"

// What stands for {[NAME]} in a text.
using TermParameters = std::map<std::string, std::string>;

namespace Localization {

// By their English names; "English" is the first.
const std::vector<std::string>& Languages();
bool HasLanguage(std::string_view language);
// The one that the player chose, else the device's, else English.
const std::string& Current();
// Remembers the choice and shows all texts anew. False when there is no such language.
bool SetCurrent(std::string_view language);
Signal<>& Changed();
bool IsRightToLeft();

bool HasTerm(std::string_view term);
// As it is written in the table, for what is worked on further.
std::string Written(std::string_view term, const TermParameters& parameters = {});
// As it is shown on one line: in the order of the screen, Arabic letters joined.
std::string Translate(std::string_view term, const TermParameters& parameters = {});

// The font that the present language has for a name, such as "NewUIFont"; none when it keeps the text's own.
Asset<Font> FontOf(std::string_view name);
// Another font for that name, in all languages, until the program ends.
void ReplaceFont(std::string_view name, Asset<Font> font);

}  // namespace Localization

// Components that show terms in the player's language.
#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "engine/text/Localization.h"

// Named values for the terms of this object and those below it.
class TextParameters : public Component {
 public:
  TermParameters values;
  FIELDS(TextParameters, values)

  // Shows the change at once; without `now` it comes with the next change of the texts.
  void Set(std::string name, std::string value, bool now = true);
};

// Writes a term into the text beside it: when it is enabled, when the term or a parameter is set, and when the language
// changes. What code writes into the text meanwhile stays until then.
class LocalizedText : public Component {
 public:
  std::string term;
  std::string fontTerm;  // the name of a font that languages may replace; empty: the text keeps its own
  FIELDS(LocalizedText, term, fontTerm)

  void SetTerm(std::string newTerm);
  void SetTerm(std::string newTerm, std::string newFontTerm);
  // A parameter for this text alone.
  void SetParameter(std::string name, std::string value, bool now = true);
  void Apply();

  void Wake() override;
  void OnEnable() override;

 private:
  TermParameters Parameters() const;
  void UseFont(Asset<Font>& font);
  Asset<Font> ownFont_, givenFont_;
};

// A row of the language menu: switches to its language when its button or toggle says so.
class LanguageChoice : public Component {
 public:
  std::string language;
  FIELDS(LanguageChoice, language)
  METHODS(LanguageChoice, Choose)
  void Choose() { Localization::SetCurrent(language); }
};

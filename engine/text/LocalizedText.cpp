#include "engine/text/LocalizedText.h"

#include "engine/objects/Object.h"
#include "engine/text/RightToLeft.h"
#include "engine/text/Text.h"
#include "engine/text/WorldText.h"

void TextParameters::Set(std::string name, std::string value, bool now) {
  values[std::move(name)] = std::move(value);
  if (!now) return;
  for (LocalizedText* text : object->GetAllBelow<LocalizedText>()) {
    if (text->Enabled()) text->Apply();
  }
}

void LocalizedText::SetTerm(std::string newTerm) {
  term = std::move(newTerm);
  Apply();
}

void LocalizedText::SetTerm(std::string newTerm, std::string newFontTerm) {
  fontTerm = std::move(newFontTerm);
  SetTerm(std::move(newTerm));
}

void LocalizedText::SetParameter(std::string name, std::string value, bool now) {
  object->GetOrAdd<TextParameters>().Set(std::move(name), std::move(value), now);
}

// The nearest value counts.
TermParameters LocalizedText::Parameters() const {
  TermParameters all;
  for (Object* at = object; at; at = at->Parent()) {
    if (auto* some = at->Get<TextParameters>()) all.insert(some->values.begin(), some->values.end());
  }
  return all;
}

void LocalizedText::Wake() {
  Localization::Changed().Add(this, [this] {
    if (EnabledAndActive()) Apply();
  });
}

void LocalizedText::OnEnable() { Apply(); }

// A language without a font of that name leaves the text's own.
void LocalizedText::UseFont(Asset<Font>& font) {
  if (fontTerm.empty()) return;
  if (font != givenFont_) ownFont_ = font;
  Asset<Font> named = Localization::FontOf(fontTerm);
  font = givenFont_ = named ? named : ownFont_;
}

void LocalizedText::Apply() {
  if (term.empty()) return;
  std::string written = Localization::Written(term, Parameters());
  if (auto* text = object->Get<Text>()) {
    UseFont(text->font);
    text->Write(written);
  } else if (auto* worldText = object->Get<WorldText>()) {
    UseFont(worldText->font);
    worldText->content = ToScreenOrder(written);
  }
}

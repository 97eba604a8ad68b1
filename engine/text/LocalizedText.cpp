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

void LocalizedText::Apply() {
  if (term.empty()) return;
  std::string written = Localization::Written(term, Parameters());
  Asset<Font> font = fontTerm.empty() ? nullptr : Localization::FontOf(fontTerm);
  if (auto* text = object->Get<Text>()) {
    if (font) text->font = font;
    shownStyle_ = *text;
    shownRoom_ = text->Rectangle().LocalRect();
    shown_ = text->content = ToScreenOrder(written, *text, shownRoom_);
  } else if (auto* worldText = object->Get<WorldText>()) {
    if (font) worldText->font = font;
    worldText->content = ToScreenOrder(written);
  }
}

// Lines of a right-to-left text are broken here, not by the text itself: another width or font size moves the breaks.
void LocalizedText::LateFrame() {
  if (!Localization::IsRightToLeft()) return;
  auto* text = object->Get<Text>();
  if (!text || text->content != shown_ || term.empty()) return;
  const TextStyle& style = *text;
  if (style != shownStyle_ || text->Rectangle().LocalRect() != shownRoom_) Apply();
}

#include "engine/text/Localization.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/services/Device.h"
#include "engine/store/Preferences.h"
#include "engine/text/Language.h"
#include "engine/text/RightToLeft.h"

namespace {

constexpr const char* kChosen = "CurrentLanguage";

const std::vector<std::string> kLanguages{
    "English", "Spanish", "Portuguese", "Italian", "German",     "Russian",    "French",  "Ukrainian",
    "Polish",  "Korean",  "Japanese",   "Hindi",   "Indonesian", "Vietnamese", "Dutch",   "Arabic",
    "Malay",   "Turkish", "Persian",    "Hebrew",  "Czech",      "Thai",       "Chinese", "Chinese (Traditional)"};

struct State {
  std::string current;  // empty until it is asked for
  Asset<DataAsset<Language>> table;
  Asset<DataAsset<TermTable>> terms;
  std::map<std::string, Asset<Font>, std::less<>> fonts;
  Signal<> changed;
};
StaticObject<State> state;

std::string LanguageOfDevice() {
  std::string language = Device::Language(), region = Device::Region();
  bool traditional = region == "TW" || region == "HK" || region == "MO";
  return language == "Chinese" && traditional ? "Chinese (Traditional)" : language;
}

void Use(const std::string& language) {
  state->current = language;
  state->table = Assets::LoadRecord<Language>("Localization/" + language);
  state->terms = Assets::LoadRecord<TermTable>("Localization/" + language);
  Font::SetLanguageFamily(state->table ? state->table->value.family : "");
}

const std::string* Find(std::string_view term) {
  Localization::Current();
  if (!state->terms) return nullptr;
  const auto& texts = state->terms->value.texts;
  auto found = texts.find(std::string(term));
  return found != texts.end() ? &found->second : nullptr;
}

// A parameter that nobody set stays visible.
std::string Fill(std::string text, const TermParameters& parameters) {
  for (size_t place = 0; (place = text.find("{[", place)) != std::string::npos;) {
    size_t end = text.find("]}", place);
    if (end == std::string::npos) break;
    auto value = parameters.find(text.substr(place + 2, end - place - 2));
    if (value == parameters.end()) {
      place = end;
      continue;
    }
    text.replace(place, end + 2 - place, value->second);
    place += value->second.size();
  }
  return text;
}

}  // namespace

const std::vector<std::string>& Localization::Languages() { return kLanguages; }

bool Localization::HasLanguage(std::string_view language) {
  return std::ranges::find(kLanguages, language) != kLanguages.end();
}

const std::string& Localization::Current() {
  if (state->current.empty()) {
    std::string language = Preferences::GetText(kChosen);
    if (!HasLanguage(language)) language = LanguageOfDevice();
    Use(HasLanguage(language) ? language : kLanguages.front());
  }
  return state->current;
}

bool Localization::SetCurrent(std::string_view language) {
  if (!HasLanguage(language)) {
    LogWarning(Str("there is no language \"", language, "\""));
    return false;
  }
  Preferences::SetText(kChosen, language);
  if (Current() == language) return true;
  Use(std::string(language));
  state->changed.Raise();
  return true;
}

Signal<>& Localization::Changed() { return state->changed; }

bool Localization::IsRightToLeft() {
  Current();
  return state->table && state->table->value.rightToLeft;
}

bool Localization::HasTerm(std::string_view term) { return Find(term); }

std::string Localization::Written(std::string_view term, const TermParameters& parameters) {
  const std::string* text = Find(term);
  return Fill(text ? *text : std::string(term), parameters);
}

std::string Localization::Translate(std::string_view term, const TermParameters& parameters) {
  return ToScreenOrder(Written(term, parameters));
}

Asset<Font> Localization::FontOf(std::string_view name) {
  Current();
  auto replaced = state->fonts.find(name);
  if (replaced != state->fonts.end()) return replaced->second;
  std::string file(name);
  if (state->table) {
    auto own = state->table->value.fonts.find(file);
    if (own != state->table->value.fonts.end()) file = own->second;
  }
  file = "Fonts/" + file;
  return Assets::Exists<Font>(file) ? Assets::Load<Font>(file) : nullptr;
}

void Localization::ReplaceFont(std::string_view name, Asset<Font> font) {
  state->fonts[std::string(name)] = std::move(font);
  state->changed.Raise();
}

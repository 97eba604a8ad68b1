#include "ui/kit/text/MenuLanguage.h"

#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/RightToLeft.h"
#include "engine/text/Text.h"
#include "engine/ui/Toggle.h"

namespace {

constexpr std::pair<const char*, const char*> kOwnNames[] = {
    {"English", "English"},      {"Spanish", "Español"},
    {"Portuguese", "Português"}, {"Italian", "Italiano"},
    {"German", "Deutsch"},       {"Russian", "Русский"},
    {"French", "Français"},      {"Ukrainian", "Українська"},
    {"Polish", "Polski"},        {"Korean", "한국어"},
    {"Japanese", "日本語"},      {"Hindi", "हिन्दी"},
    {"Indonesian", "Indonesia"}, {"Vietnamese", "Tiếng Việt"},
    {"Dutch", "Nederlands"},     {"Arabic", "العربية"},
    {"Malay", "Bahasa Melayu"},  {"Turkish", "Türkçe"},
    {"Persian", "فارسی"},        {"Hebrew", "עברית"},
    {"Czech", "Česky"},          {"Thai", "ไทย"},
    {"Chinese", "简体中文"},     {"Chinese (Traditional)", "繁體中文"}};

}  // namespace

void MenuLanguage::OnStart() {
  nowLanguage = Localization::Current();
  CreateLanguageToggles();
  MarkCurrent();
}

void MenuLanguage::CreateLanguageToggles() {
  for (auto [language, label] : kOwnNames) {
    CreateLanguageToggle(language, ToScreenOrder(label));
    CreateSplitLine();
  }
}

void MenuLanguage::CreateLanguageToggle(const std::string& language, const std::string& label) {
  Object* row = Instantiate(originToggle.Get(), object);
  row->name = language;
  row->SetActive(true);
  Ref<LanguageChoice> choice = row->Get<LanguageChoice>();
  choice->language = language;
  Ref<Toggle>(row->Get<Toggle>())->onChange.Add(choice.Get(), [choice](bool on) {
    if (on) choice->Choose();
  });
  Ref<Text> text = row->GetBelow<Text>();
  text->content = label;
  if (language == "Vietnamese" && VietFont) text->font = VietFont;
}

void MenuLanguage::CreateSplitLine() { Instantiate(splitLine.Get(), object)->SetActive(true); }

void MenuLanguage::MarkCurrent() {
  Object* row = object->Find(nowLanguage);
  Toggle* current = row ? row->Get<Toggle>() : object->GetBelow<Toggle>();
  for (Toggle* toggle : object->GetAllBelow<Toggle>()) toggle->SetQuietly(toggle == current);
}

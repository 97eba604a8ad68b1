/*
 * Makes the text system known to the engine: fonts get a loader and a check, languages and terms
 * become records, and the types themselves go into the registry that the caller passes in.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/ContentCheck.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/text/Language.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/TermCheck.h"
#include "engine/text/Text.h"
#include "engine/text/TextEffect.h"
#include "engine/text/WorldText.h"

void RegisterText(TypeRegistry& types) {
  Assets::AddLoader<Font>({".Font.json"}, Font::FromJson, Font::Check);
  Assets::AddRecord<Language>();
  Assets::AddRecord<TermTable>();
  Assets::AddRecord<Terms>();
  ContentCheck::Add("terms", CheckTerms);
  types.Add<Text>();
  types.Add<WorldText>();
  types.Add<Outline>();
  types.Add<Shadow>();
  types.Add<LocalizedText>();
  types.Add<TextParameters>();
  types.Add<LanguageChoice>();
}

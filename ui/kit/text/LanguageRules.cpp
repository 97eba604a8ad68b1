#include "ui/kit/text/LanguageRules.h"

#include "engine/text/Localization.h"
#include "engine/text/Text.h"
#include "engine/ui/Mirror.h"

namespace {

// In a mirror, what is made for the left stands at the right already.
bool MustTurnForArabic(const Object* object) { return Localization::Current() == "Arabic" && !Mirror::Covers(object); }

}  // namespace

void I2Sibling::ResetRanking() {
  for (Text* text : object->GetAllBelow<Text>())
    text->alignment = MustTurnForArabic(text->object) ? Alignment::MiddleRight : Alignment::MiddleLeft;
}

void I2GoldSizeFit::ResetRanking() {
  if (!target) return;
  bool follows = Localization::Current() == "Turkish" || MustTurnForArabic(target.Get());
  follows ? target->SetAsLastSibling() : target->SetAsFirstSibling();
}

void I2SpecialGameObject::OnEnable() {
  for (const Ref<Object>& target : targetGameObjects) SetActive(target, Localization::Current() == specialLanguageName);
}

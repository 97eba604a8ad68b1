#include "engine/objects/TypeRegistry.h"
#include "ui/kit/text/ArabicText.h"
#include "ui/kit/text/Fonts.h"
#include "ui/kit/text/I2Reverse.h"
#include "ui/kit/text/LanguageRules.h"
#include "ui/kit/text/MenuLanguage.h"
#include "ui/kit/text/TextEffects.h"
#include "ui/kit/text/ThaiTextFix.h"

void RegisterKitTexts(TypeRegistry& types) {
  types.Add<ArabicText>();
  types.Add<FanshapeText>();
  types.Add<FontManager>();
  types.Add<I2GoldSizeFit>();
  types.Add<I2LayoutReverse>();
  types.Add<I2Reverse>();
  types.Add<I2Sibling>();
  types.Add<I2SpecialGameObject>();
  types.Add<I2Thai>();
  types.Add<LanguageManager>();
  types.Add<MenuLanguage>();
  types.Add<TextAndGraphicsUtil>();
  types.Add<TextRowSpacing>();
  types.Add<ThaiTextFix>();
}

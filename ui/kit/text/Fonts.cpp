#include "ui/kit/text/Fonts.h"

#include "content/remote/ConfigManager.h"
#include "engine/text/Localization.h"

void LanguageManager::Init() {
  if (ConfigManager::Instance().GetValue<bool>(RemoteConfigType::If_Use_New_Korean_NotoSerifKR))
    Localization::ReplaceFont("Korean_NotoSerifKR-Bold", Font);
}

#include "features/cards/panels/CardUnlockPanel.h"

#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "features/cards/CardCollection.h"

void CardUnlockPanel::Init() {
  text->SetParameter("LEVEL_NUM", Str(CardCollection::unLocklevel()));
  text->SetTerm(CardCollection::CheckLevelActive()
                    ? "CardSystem_UnlockLevel"
                    : "Additional data will now be downloaded. A Wi-Fi connection is recommended.");
}

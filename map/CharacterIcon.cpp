#include "map/CharacterIcon.h"

#include "content/tables/CharacterTemplateManager.h"
#include "engine/objects/Object.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"

using Orbis::Config::CharacterTemplateManager;

void CharacterIcon::Frame() {
  int chosen = CommonModel::Instance().CharacterPortrait();
  if (std::exchange(shown, chosen) == chosen) return;
  CharacterTemplateManager& characters = CharacterTemplateManager::Instance();
  int order = characters.GetNowCharacter(0).ID - CharacterTemplateManager::CharacterStartFlag;
  characters.SetSpriteToTargetImage(order, object->GetOrAdd<Image>());
}

#include "profile/figures/WornFigure.h"

#include "content/tables/CharacterTemplateManager.h"
#include "engine/skeleton/Skeleton.h"
#include "level/around/VidirAimControl.h"

// A figure "Vidir_Santa" is the skin "Santa" of the one skeleton that they share with the mascot.
void WornFigure::OnEnable() {
  auto* mascot = object->Get<Skeleton>();
  if (!mascot) return;
  using Characters = Orbis::Config::CharacterTemplateManager;
  std::string name =
      Characters::Instance().GetNowCharacter(std::string_view(*VidirAimControl::nowCharacterName)).CharacterName;
  size_t skin = name.find('_');
  mascot->skin = skin == name.npos ? "" : name.substr(skin + 1);
}

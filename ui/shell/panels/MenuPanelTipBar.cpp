#include "ui/shell/panels/MenuPanelTipBar.h"

#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"

MenuPanelTipBar* MenuPanelTipBar::AttachTipBar(Object*, Object* parent) {
  return Instantiate(Assets::Load<Template>(RESOURCE_PATH), parent)->Get<MenuPanelTipBar>();
}

void MenuPanelTipBar::ShowTargetSprite(Asset<Sprite> sprite) {
  targetImage->sprite = std::move(sprite);
  Skeleton& flourish = *object->GetBelow<Skeleton>(Inactive::Include);
  flourish.ToSetupPose();
  flourish.Play("idle3");
}

void MenuPanelTipBar::SetTargetText(const std::string& term) {
  targetText->object->GetOrAdd<LocalizedText>().SetTerm(term);
}

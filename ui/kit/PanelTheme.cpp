#include "ui/kit/PanelTheme.h"

#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/objects/Object.h"

namespace {

void Dress(const Ref<Image>& image, std::string_view piece, Palette colour) {
  if (image) image->sprite = Assets::Load<Sprite>(Str("UI/Themes/", piece, ToName(colour)));
}

}  // namespace

void PanelTheme::Apply() {
  Dress(frameImage, "Panel", main);
  Dress(backdropImage, "Page", main);
  Dress(headerImage, "Header", main);
  Dress(footerImage, "Header", main);
  Dress(ribbonImage, "Ribbon", second);
  if (titleLettering) {
    titleLettering->on = second;
    titleLettering->Apply();
  }
  if (headImage && head) {
    headImage->sprite = head;
    headImage->object->SetActive(true);
  }
}

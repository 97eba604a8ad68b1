#include "map/LandPage.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Object.h"
#include "engine/ui/Image.h"

namespace {
constexpr double kNear = 2.5;  // screens around the one that is seen, itself included
}

void LandPage::LateFrame() {
  Image& image = object->GetOrAdd<Image>();
  if (picture.empty() || image.sprite) return;
  Rect page = image.Rectangle().WorldRect(), seen = Camera::Main()->WorldRect();
  if (!load && page.Overlaps(Rect::Around(seen.Center(), seen.Size() * kNear)))
    load = Assets::StartLoad<Sprite>(picture);
  if (!load || !(load->IsOver() || page.Overlaps(seen))) return;
  image.sprite = Assets::Load<Sprite>(picture);
  SetEnabled(false);
}

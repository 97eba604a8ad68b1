#include "map/LandPage.h"

#include "engine/draw/Camera.h"
#include "engine/draw/PictureStore.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Object.h"
#include "engine/ui/Image.h"

namespace {
constexpr double kNear = 1.4;  // screens around the one that is seen, itself included
}

void LandPage::LateFrame() {
  if (picture.empty()) return;
  Image& image = object->GetOrAdd<Image>();
  Rect page = image.Rectangle().WorldRect(), seen = Camera::Main()->WorldRect();
  if (!page.Overlaps(Rect::Around(seen.Center(), seen.Size() * kNear))) return;
  if (image.sprite) return PictureStore::Expect(*image.sprite);
  if (!load) load = Assets::StartLoad<Sprite>(picture);
  if (load->IsOver() || page.Overlaps(seen)) image.sprite = Assets::Load<Sprite>(picture);
}

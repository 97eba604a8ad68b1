#include "map/LandPage.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Object.h"
#include "engine/ui/Image.h"

namespace {
// Of its middle above the screen's lower edge, in design pixels: a page more than the tallest screen shows.
constexpr double kLowest = -2000, kHighest = 4600;
}  // namespace

void LandPage::LateFrame() {
  if (picture.empty()) return;
  double height = UIRect::Of(object->Parent())->anchoredPosition.y + object->Get<UIRect>()->anchoredPosition.y;
  bool isNear = height > kLowest && height < kHighest;
  Image& image = *object->Get<Image>();
  if (isNear != static_cast<bool>(image.sprite)) image.sprite = isNear ? Assets::Load<Sprite>(picture) : nullptr;
}

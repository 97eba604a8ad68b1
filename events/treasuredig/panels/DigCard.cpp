#include "events/treasuredig/panels/DigCard.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

namespace {

constexpr int kColumns = 4;
constexpr double kSwell = 1.3, kSwellSeconds = 0.3, kSettleSeconds = 0.2, kLidSpeed = 2;

}  // namespace

void DigCard::Show(DigCell cell) {
  int place = object->SiblingIndex();
  bool isLight = (place / kColumns + place % kColumns) % 2 == 0;
  if (!cell.IsDug()) {
    backImage->sprite = isLight ? lightCover : darkCover;
  } else {
    backImage->sprite = cell.Part() ? partHole : holes[isLight ? 0 : 1];
  }
  iconImage->sprite = cell.Part() ? partIcons[cell.Part() - 1] : goldIcon;
  iconImage->object->SetActive(cell.IsDug() && (cell.Part() || cell.IsGold()));
  button->SetEnabled(!cell.IsDug());
  if (box) box->object->SetActive(false);
}

void DigCard::Uncover(DigCell cell) {
  Show(cell);
  (cell.Part() ? sparks : dust)->Play();
  Object* icon = iconImage->object;
  icon->SetLocalScale(0);
  Sequence().Append(ScaleTo(icon, kSwell, kSwellSeconds)).Append(ScaleTo(icon, 1, kSettleSeconds));
  if (!box) return;
  box->object->SetActive(true);
  box->Play(cell.Part() ? "active2" : "active1")->speed = kLidSpeed;
}

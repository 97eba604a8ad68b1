#include "events/paths/stages/HalloweenPieces.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"

namespace {
constexpr double kSoundAt = 3, kSquashAt = 3.4, kSquash = 0.8, kItemsAt = 4.2;  // seconds
constexpr double kSquashed = 0.8;                                               // its width
}  // namespace

void HalloweenChestSpine::ShowChest(std::function<void()> onChestOpen) {
  chestCurSkeAni->StartAfresh();
  chestCurSkeAni->Play("active");
  CallAfter("sound", kSoundAt, [] { SoundBase::Instance()->PlaySound(AudioKind::HALLOWEEN_CHEST); });
  CallAfter("squash", kSquashAt, [this] { ScaleTo(controlObject.Get(), Vec3(kSquashed, 1, 1), kSquash); });
  CallAfter("items", kItemsAt, [this, onChestOpen] {
    controlObject->SetLocalScale(1);
    effect_second->SetActive(true);
    if (onChestOpen) onChestOpen();
  });
}

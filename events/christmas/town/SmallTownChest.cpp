#include "events/christmas/town/SmallTownChest.h"

#include "engine/skeleton/Skeleton.h"
#include "foundation/sound/SoundBase.h"

namespace {
constexpr double kOpensAt = 2.266;  // seconds
}

void SmallTownChest::EffectInit() {
  SetActive(chestFollowEffect, false);
  SetActive(chestFollowEffect2, false);
}

void SmallTownChest::ShowChest(std::function<void()> onChestOpen) {
  EffectInit();
  for (const Ref<Skeleton>& figure : {chestCurSkeAni, chestCurSkeAni2}) figure->StartAfresh();
  chestCurSkeAni->object->SetActive(true);
  chestCurSkeAni->Play("01");
  chestCurSkeAni2->Play("01-2");
  CallAfter("open", kOpensAt, [=, this] {
    SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_CHESTOPEN);
    SetActive(chestFollowEffect, true);
    if (onChestOpen) onChestOpen();
  });
}

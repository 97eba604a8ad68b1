#include "features/wheel/panel/WheelPieces.h"

#include "activities/frame/ActivityRun.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Image.h"
#include "features/wheel/panel/TurntableControler.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/MenuManager.h"

namespace {

// Seconds into a chest's animation.
constexpr double kBarSoundAt = 0.2, kBarBurstAt = 0.3334, kBarItemsAt = 0.55, kJackpotBurstAt = 2.266;
constexpr Vec3 kJackpotBurstPlace{56, 240, 0};

void PlayOpening() { SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_CHESTOPEN); }

}  // namespace

void QuickViewTurntableType::OnClick() {
  MenuManager::Instance()->OnActivtyTurntableBtnClick(openType, nullptr, false);
}

void TurntableOnable::CloseObj() {
  if (Object* layout = object->Parent()) return layout->SetActive(false);
  if (MenuManager* hub = MenuManager::Instance()) SetActive(hub->turntable, false);
}

void TurntableTimeSwitch::OnEnable() {
  for (const ReplaceTurntable& period : turntables) {
    if (!ActivityWindow::IsNowIn(period.days)) continue;
    controller->targetTurntableID = period.useTurntableId;
    controller->spin.turntableType = period.turntableType;
    targetImage->sprite = period.useSprite;
    return;
  }
}

void Turntable_BarChest::ShowChest(std::function<void()> onChestOpen) {
  chestCurSkeAni->StartAfresh();
  chestCurSkeAni->Play("01");
  CallAfter("sound", kBarSoundAt, PlayOpening);
  CallAfter("burst", kBarBurstAt, [this] { SetActive(chestFollowEffect, true); });
  if (onChestOpen) CallAfter("items", kBarItemsAt, std::move(onChestOpen));
}

void Turntable_Jackpot_Chest::EffectInit() {
  SetActive(chestFollowEffect, false);
  SetActive(chestFollowEffect2, false);
  if (chestFollowEffect) chestFollowEffect->SetLocalPosition(kJackpotBurstPlace);
}

void Turntable_Jackpot_Chest::ShowChest(std::function<void()> onChestOpen) {
  EffectInit();
  chestCurSkeAni->object->SetActive(true);
  for (const Ref<Skeleton>& figure : {chestCurSkeAni, chestCurSkeAni2}) figure->StartAfresh();
  chestCurSkeAni->Play("04");
  chestCurSkeAni2->Play("04-2");
  CallAfter("burst", kJackpotBurstAt, [this, onChestOpen] {
    PlayOpening();
    SetActive(chestFollowEffect, true);
    if (onChestOpen) onChestOpen();
  });
}

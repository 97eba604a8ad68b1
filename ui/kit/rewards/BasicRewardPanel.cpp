/*
 * Takes a reward panel away when its claim button is pressed. The first click starts the fades and
 * runs claimAction at once, without waiting for them; isGetting then turns further clicks away.
 */
#include "ui/kit/rewards/BasicRewardPanel.h"

#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kPartsFade = 0.2, kBackdropFade = 0.7;

}  // namespace

void Vanish(Object* part, double time) {
  if (!part || !part->Active()) return;
  if (time <= 0 || !part->GetBelow<Graphic>()) return part->SetActive(false);
  AlphaGroup* group = &part->GetOrAdd<AlphaGroup>();
  FadeTo(group, 0, time).OnDone(group, [group] {
    // Restored just before hiding, so that the part is opaque when it is next shown.
    group->alpha = 1;
    group->object->SetActive(false);
  });
}

void BasicRewardPanel::Show(bool isNextApplauseStop) {
  if (backGroundImage) backGroundImage->color = {};
  SetActive(applauseEffect, !isNextApplauseStop);
  object->SetActive(true);
}

void BasicRewardPanel::OnClaimClick() {
  if (std::exchange(isGetting, true)) return;
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
  for (const Ref<Object>& part : needRemoveGOs) Vanish(part.Get(), kPartsFade);
  if (backGroundImage) ColorTo(backGroundImage.Get(), {0, 0, 0, 0}, kBackdropFade);
  // The member is emptied before the call, so the action can't run from it twice.
  if (auto claim = std::exchange(claimAction, nullptr)) claim();
}

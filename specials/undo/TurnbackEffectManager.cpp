/*
 * Plays the rewind effect as a coroutine: sound and animation start, the background fades in and
 * out, and the object is switched off at the end.
 */
#include "specials/undo/TurnbackEffectManager.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/sound/SoundBase.h"

namespace {
constexpr double kClockFade = 0.2;
}

Routine TurnbackEffectManager::ShowTurnbackEffect() {
  if (!anim || !bg) co_return;
  SoundBase::Instance()->PlaySound(AudioKind::Rewind);
  anim->color = {};
  anim->Play("idle");
  bg->SetAlpha(0);
  // Not awaited: fadeDelayTime alone decides when the fade out starts.
  FadeTo(bg.Get(), 1, fadeInTime);
  co_await Seconds(fadeDelayTime);
  FadeTo(bg.Get(), 0, fadeOutTime);
  co_await Seconds(hideDelayTime);
  co_await FadeTo(anim.Get(), 0, kClockFade).SetEase(Ease::Linear);
  anim->ClearTracks();
  object->SetActive(false);
}

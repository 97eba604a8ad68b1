#include "level/around/undo/TurnbackEffectManager.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/sound/SoundBase.h"
#include "level/specials/BallManager.h"

namespace {
constexpr double kClockFade = 0.2;
}

Routine TurnbackEffectManager::ShowTurnbackEffect() {
  if (!anim || !bg) co_return;
  SoundBase::Instance()->PlaySound(AudioKind::Rewind);
  anim->color = {};
  anim->Play("idle");
  bg->SetAlpha(0);
  FadeTo(bg.Get(), 1, fadeInTime);
  co_await Seconds(fadeDelayTime);
  FadeTo(bg.Get(), 0, fadeOutTime);
  co_await Seconds(hideDelayTime);
  co_await FadeTo(anim.Get(), 0, kClockFade).SetEase(Ease::Linear);
  anim->ClearTracks();
  object->SetActive(false);
}

// ----- nothing in the game calls these

Routine TurnbackEffectManager::FakeBallHide() {
  Ref<Object> bubbles = BallManager::instance()->BallsParent();
  co_await Seconds(delayTime1);
  bubbles->SetActive(false);
  co_await Seconds(delayTime2);
  bubbles->SetActive(true);
}

#include "ui/kit/fx/Appearances.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/UIRect.h"

void DelayAppearanceAnimation::StartCountDown() {
  if (object->ActiveInHierarchy()) StartRoutine(CountDown());
}

Routine DelayAppearanceAnimation::CountDown() {
  co_await Seconds(delayTime);
  ShowObject();
}

void DelayAppearanceAnimation::Switch(bool on) {
  StopAllRoutines();
  SetActive(delayObject, on);
}

void AutoFadeInOut::OnEnable() {
  StopAllRoutines();
  StartRoutine(Show());
}

Routine AutoFadeInOut::Show() {
  FadeTo(group.Get(), 0, 0).Complete();  // also ends a fade from the last time
  co_await Seconds(fadeInWaitTime);
  FadeTo(group.Get(), 1, fadeInTime);
  co_await Seconds(fadeInTime + waitTime);
  FadeTo(group.Get(), 0, fadeOutTime);
}

void LocalPositionMove::ActiveMove(bool on) {
  if (std::exchange(hasMove, on) == on) return;
  UIRect& rect = object->GetOrAdd<UIRect>();
  rect.SetAnchoredPosition(rect.anchoredPosition + (on ? moveDelta : -moveDelta));
}

void MotiveEffectControl::SetAllEffects(bool on) {
  if (!totalActive) return;
  for (const Ref<Object>& effect : effects) {
    SetActive(effect, on);
    if (ParticleSystem* sparks = on && effect ? effect->Get<ParticleSystem>() : nullptr) sparks->Play();
  }
}

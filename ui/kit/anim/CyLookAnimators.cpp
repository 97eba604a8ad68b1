/*
 * Puts the channels of CyAnimator on the look of a target: alpha, active state, material values or
 * a clip's speed. The material kinds share one gate in CyAnimatorMaterialBase, which OnStartPlay
 * opens, so nothing is written before a first pass. CyBaseAnimator also runs states of its own,
 * moved on by OnUpdate beside those of CyAnimator.
 */
#include "ui/kit/anim/CyLookAnimators.h"

#include "engine/draw/Drawable.h"
#include "engine/time/ClipPlayer.h"
#include "engine/ui/AlphaGroup.h"

AlphaGroup& CyAnimatorAlpha::canvasGroup() { return Target().GetOrAdd<AlphaGroup>(); }

void CyAnimatorAlpha::Animate(double initialAlpha, double targetAlpha) {
  InitAlpha = initialAlpha;
  TargetAlpha = targetAlpha;
  Play();
}

void CyAnimatorAlpha::Interpolate(const Channels& args) {
  AlphaGroup& group = canvasGroup();
  // Each step goes on from the present alpha: with a target of 0 and a channel of 0.5 twice, 1
  // becomes 0.5 and then 0.25. InitAlpha is overwritten.
  if (useSelfAlpha) InitAlpha = group.alpha;
  group.alpha = static_cast<float>(InitAlpha + args[0] * (TargetAlpha - InitAlpha));
}

void CyAnimatorSetEnable::Interpolate(const Channels& args) {
  Target().SetActive(Blend(initEnable, targetEnable, args[0]) >= 0.99);
}

void CyAnimatorMaterialBase::Interpolate(const Channels& args) {
  if (Drawable* picture = bStart ? Target().Get<Drawable>() : nullptr) MaterialInterpolate(picture->material, args);
}

void CyAnimatorMaterialSetFloat::MaterialInterpolate(Material& material, const Channels& args) {
  material.numbers[PropertyName] = InitValue + args[0] * (TargetValue - InitValue);
}

void CyAnimatorMaterial::CopyTo(CyAnimator& other) {
  CyAnimator::CopyTo(other);
  // Another kind of animator still gets the base's values, but none of these.
  auto* same = dynamic_cast<CyAnimatorMaterial*>(&other);
  if (!same) return;
  same->InitValue = InitValue;
  same->TargetValue = TargetValue;
  same->PropertyName = PropertyName;
}

void CyAnimatorMaterialSetColor::MaterialInterpolate(Material& material, const Channels& args) {
  material.colors[PropertyName] = ColorX::Lerp(InitColor, TargetColor, args);
}

void CyAnimatorMaterialSetVector4::MaterialInterpolate(Material& material, const Channels& args) {
  Vec4 value = Vector4X::Lerp(InitValue, TargetValue, args);
  material.vectors[PropertyName] = {value.x, value.y, value.z};
  material.numbers[PropertyName + ".w"] = value.w;
}

void CyBaseAnimator::CopyTo(CyAnimator& other) {
  CyAnimator::CopyTo(other);
  auto* same = dynamic_cast<CyBaseAnimator*>(&other);
  if (!same) return;
  same->animationName = animationName;
  same->targetAnimation = targetAnimation;
  same->animation_delayTime = animation_delayTime;
  same->animation_intervalTime = animation_intervalTime;
}

void CyBaseAnimator::Interpolate(const Channels& args) {
  if (ClipPlayer::State* clip = targetAnimation ? targetAnimation->Of(animationName) : nullptr) clip->speed = args[0];
}

void CyBaseAnimator::Enter(AnimState next) {
  animInterop = 0;
  animState = next;
}

void CyBaseAnimator::OnStop() {
  if (ClipPlayer* own = object->Get<ClipPlayer>()) own->Stop();
  Enter(AnimState::Stop);
}

void CyBaseAnimator::OnUpdate() {
  if (!targetAnimation) return;
  animInterop += StepSeconds();
  // The delay comes before every pass, not just the first: with a delay of 1 s and an interval of
  // 2 s, about 3 s lie between two clips. At most one change is made per frame.
  if (animState == AnimState::Delay && animInterop > animation_delayTime) {
    Enter(AnimState::Playing);
    // A clip that is already running is not restarted; its end is waited for.
    if (!targetAnimation->IsPlaying()) targetAnimation->Play(animationName);
  } else if (animState == AnimState::Playing && !targetAnimation->IsPlaying()) {
    Enter(AnimState::Interval);
  } else if (animState == AnimState::Interval && animInterop > animation_intervalTime) {
    Enter(AnimState::Delay);
  }
}

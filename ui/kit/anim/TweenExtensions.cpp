/*
 * Pops a reward up with two scale tweens, one to a given scale and one back to 1. Both
 * GetRewardNormalAnim overloads go through Pop, which switches the animator off before it writes a
 * scale and on again after the second tween, so the two do not compete for the scale.
 */
#include "ui/kit/anim/TweenExtensions.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/objects/Object.h"
#include "engine/time/Animator.h"
#include "engine/time/Tween.h"

namespace {

constexpr Vec3 kSquashed{0.75, 0.8, 0};

void Pop(Object* target, double scale, double secondsThere, double secondsBack) {
  for (ParticleSystem* sparks : target->GetAllBelow<ParticleSystem>(Inactive::Include)) sparks->Play();
  TweenExtensions::SetAnimatorEnabled(target, false);
  target->SetLocalScale(kSquashed);
  ScaleTo(target, scale, secondsThere).OnDone(target, [target, secondsBack] {
    ScaleTo(target, 1, secondsBack).OnDone(target, [target] { TweenExtensions::SetAnimatorEnabled(target, true); });
  });
}

}  // namespace

void TweenExtensions::GetRewardNormalAnim(Object* target) {
  if (target) Pop(target, 0.85, 0.35, 0.1);
}

double TweenExtensions::GetRewardNormalAnim(Object* target, double shortenMultiple) {
  // A multiple of 2 gives 0.1 and 0.15 seconds, 0.25 in all; it must not be zero.
  double there = 0.2 / shortenMultiple, back = 0.3 / shortenMultiple;
  if (target) {
    // Only this overload activates the particle objects, and it does so before Pop plays them.
    for (ParticleSystem* sparks : target->GetAllBelow<ParticleSystem>(Inactive::Include))
      sparks->object->SetActive(true);
    Pop(target, 1.5, there, back);
  }
  return there + back;
}

void TweenExtensions::SetAnimatorEnabled(Object* target, bool enabled) {
  if (Animator* animator = target ? target->Get<Animator>() : nullptr) animator->SetEnabled(enabled);
}

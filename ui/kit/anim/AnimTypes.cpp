/*
 * Enters the kit's animation components in the registry it is given, with one Add for a class. The
 * abstract bases CyAnimator and CyAnimatorMaterialBase are left out, as no object of either can be
 * made.
 */
#include "engine/objects/TypeRegistry.h"
#include "ui/kit/anim/CyAnimationCommonTrigger.h"
#include "ui/kit/anim/CyAnimatorTotalCommander.h"
#include "ui/kit/anim/CyLookAnimators.h"
#include "ui/kit/anim/CyPlaceAnimators.h"
#include "ui/kit/anim/JumpIntoAnimation.h"
#include "ui/kit/anim/RouteLoopingMoving.h"
#include "ui/kit/anim/ShakeEffects.h"

void RegisterKitAnimations(TypeRegistry& types) {
  types.Add<AdvanceShakeController>();
  types.Add<BallShakeSelf>();
  types.Add<CyAnimationCommonTrigger>();
  types.Add<CyAnimatorAlpha>();
  types.Add<CyAnimatorMaterial>();
  types.Add<CyAnimatorMaterialSetColor>();
  types.Add<CyAnimatorMaterialSetFloat>();
  types.Add<CyAnimatorMaterialSetVector4>();
  types.Add<CyAnimatorMovement>();
  types.Add<CyAnimatorMovementRelative>();
  types.Add<CyAnimatorMovementTargetObject>();
  types.Add<CyAnimatorRotation>();
  types.Add<CyAnimatorScale>();
  types.Add<CyAnimatorSetEnable>();
  types.Add<CyAnimatorTotalCommander>();
  // Concrete in spite of its name: it repeats a clip, while the base of the animators is
  // CyAnimator.
  types.Add<CyBaseAnimator>();
  types.Add<JumpIntoAnimation>();
  types.Add<RouteLoopingMoving>();
  types.Add<ShakeCamera>();
  types.Add<ShakeRemindImg>();
}

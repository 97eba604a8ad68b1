#include "engine/objects/TypeRegistry.h"
#include "ui/kit/anim/JumpIntoAnimation.h"
#include "ui/kit/anim/RouteLoopingMoving.h"

void RegisterKitAnimations(TypeRegistry& types) {
  types.Add<JumpIntoAnimation>();
  types.Add<RouteLoopingMoving>();
}

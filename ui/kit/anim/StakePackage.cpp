/*
 * Swings an object between 15 and -15 degrees by calling itself after each swing with less time
 * and a higher count.
 */
#include "ui/kit/anim/StakePackage.h"

#include "engine/objects/Object.h"
#include "engine/time/Tween.h"

namespace {

constexpr double kSwing = 15;  // degrees

}  // namespace

void StakePackage(Object* shakeObj, float shakeTime, float shakeDertaTime, std::function<void()> action, int count) {
  TurnTo(shakeObj, count % 2 == 0 ? kSwing : -kSwing, shakeDertaTime).OnDone(shakeObj, [=] {
    // Tested after the swing, so there is at least one: 0.25 seconds in swings of 0.125 gives
    // three.
    if (shakeTime > 0) return StakePackage(shakeObj, shakeTime - shakeDertaTime, shakeDertaTime, action, count + 1);
    shakeObj->SetLocalAngles({});
    if (action) action();
  });
}

/*
 * Shakes things in four independent ways. The two camera shakes count their time in Frame and end
 * by themselves, one by disabling itself and the other by clearing its flag. ShakeRemindImg runs a
 * routine that swings about the place and angles stored when it was enabled. BallShakeSelf starts
 * each turn from the end of the one before.
 */
#include "ui/kit/anim/ShakeEffects.h"

#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/draw/Drawable.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "foundation/runtime/CoroutineManager.h"

namespace {

constexpr double kJittersASecond = 40, kLaterShakeSeconds = 1;
constexpr float kJitter = 0.01f;  // part of the screen
constexpr int kParticleRaise = 10, kInterfaceLayer = 5;
constexpr double kParticleSeconds = 1.2;

}  // namespace

void AdvanceShakeController::Frame() {
  m_timer += Time::Delta();
  // Disabling calls OnDisable, which gives m_size its original value back.
  if (m_timer > m_shakeTime) return SetEnabled(false);
  // With 1.1 seconds in all, the size at 0.88 is a fifth of the original.
  if (m_timer > m_shakeTime / 2) m_size = static_cast<float>((m_shakeTime - m_timer) / m_shakeTime * originSize);
}

void ShakeCamera::Frame() {
  if (!isshakeCamera) return;
  shakeTime -= Time::Delta();
  frameTime += Time::Delta();
  if (shakeTime <= 0) {
    isshakeCamera = false;
    shakeTime = kLaterShakeSeconds;
    // 0.03 is more than the 0.025 seconds between jitters, so the next shake also jitters in its
    // first frame.
    frameTime = kFirstFrameTime;
    cam->viewportCorner = {};
  } else if (frameTime > 1 / kJittersASecond) {
    frameTime = 0;
    cam->viewportCorner = {Random::Float(-kJitter, kJitter), Random::Float(-kJitter, kJitter)};
  }
  cam->viewportSize = {1, 1};
}

void ShakeRemindImg::OnEnable() {
  startPosition = object->LocalPosition();
  startAngles = object->LocalAngles();
  wobble_ = StartRoutine(Wobble());
}

void ShakeRemindImg::OnDisable() {
  wobble_.Stop();
  Swing(0);
}

void ShakeRemindImg::Restart() {
  // Switching off puts the object back first; otherwise OnEnable would store a place in mid-swing
  // as the new start.
  SetEnabled(false);
  SetEnabled(true);
}

Routine ShakeRemindImg::Wobble() {
  // The loop below divides by cycleTime.
  if (cycleTime <= 0) co_return;
  while (true) {
    for (double cycles = 0; (cycles += (unscaleTime ? Time::RealDelta() : Time::Delta()) / cycleTime) < cycleCount;) {
      // The whole part counts the finished cycles: of six, the first has strength 1, the second
      // 5/6 and the last 1/6. With bothDir a cycle is a full sine wave, else half a wave to one
      // side.
      double curCycle = std::floor(cycles), strength = fixShake ? 1 : 1 - curCycle / cycleCount;
      Swing(strength * std::sin((cycles - curCycle) * (bothDir ? 2 : 1) * kPi));
      co_await NextFrame();
    }
    Swing(0);
    co_await Seconds(shakeBetweenTime);
  }
}

void ShakeRemindImg::Swing(double by) {
  // A place or angle without a shake is not written, so other code can still change it.
  if (positionShake != Vec3{}) object->SetLocalPosition(startPosition + positionShake * by);
  if (angleShake != Vec3{}) object->SetLocalAngles(startAngles + angleShake * by);
}

void BallShakeSelf::Start() {
  // The wait may outlast this component, hence the Ref that is tested afterwards.
  CoroutineManager::StartDelayedCoroutine(Random::Float(minRandomWaitTime, maxRandomWaitTime), [self = Ref(this)] {
    if (self) self->ShakeSelf();
  });
}

void BallShakeSelf::ShakeSelf() {
  if (rotates.empty()) return;
  const SelfRotate& turn = rotates[flag++ % rotates.size()];
  TurnTo(object, turn.targetRotation.z, turn.time).OnDone(this, [this] {
    // A hidden object ends the chain; `flag` stays, so a later start goes on with the next turn.
    if (object->ActiveInHierarchy()) ShakeSelf();
  });
}

void BallShakeSelf::ShowParticle() {
  Ref<Object> sparks = object->Child(0);
  if (!sparks) return;
  for (Drawable* drawn : sparks->GetAllBelow<Drawable>()) {
    drawn->sortingOrder += kParticleRaise;
    drawn->object->layer = kInterfaceLayer;
  }
  sparks->SetActive(true);
  CallAfter("HideParticle", kParticleSeconds, [sparks] { SetActive(sparks, false); });
}

#include "level/board/FallToRecycle.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/ParticleSystem.h"
#include "engine/physics/TriggerZone.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

namespace {

// In the space of a fall container: the mouth of its pot.
constexpr Vec3 kMouth{1.8, 3.4, 0};
// It swings on for so many seconds of its speed before it turns there. The containers' units are small enough to keep
// that swing over the pot.
constexpr double kAhead = 0.3, kSecondsPerUnit = 0.1;
constexpr double kSinking = 0.3, kSinkingInPlace = 0.8;
constexpr Vec3 kDent{0.06, -0.1, 0};
constexpr double kDentSeconds = 0.35;
constexpr int kDentSwings = 3;
constexpr int kRemovedPerFrame = 2;
constexpr double kGlowSeconds = 1;

// The containers differ in the pot that their mouth lies over.
Object* NearestContainer(double x) {
  auto& containers = mainscript::Instance()->fallBallContainTrans;
  auto distance = [x](const Ref<Object>& one) { return one ? std::abs(one->ToWorld(kMouth).x - x) : HUGE_VAL; };
  return std::min_element(containers.begin(), containers.end(),
                          [&](auto& a, auto& b) { return distance(a) < distance(b); })
      ->Get();
}

// The pot takes the blow.
void Splash(Object& pot) {
  CompleteTweens(&pot);
  PunchScale(&pot, kDent * pot.LocalScale().x, kDentSeconds, kDentSwings);
  if (auto* drops = pot.GetBelow<ParticleSystem>()) drops->Play();
}

}  // namespace

void FallToRecycle::Wake() {
  ComponentSingleton::Wake();
  SetRecycleActiveEff(false);
}

void FallToRecycle::StartRecycle(const FallBall& record) {
  Object* shooting = mainscript::Instance()->ShootingUI->Parent();
  if (!shooting || !shooting->Parent() || !shooting->Parent()->ActiveInHierarchy()) return;
  std::erase_if(coroutines, [](const RoutineHandle& one) { return one.IsOver(); });
  coroutines.push_back(StartRoutine(RecycleBall(record)));
}

Routine FallToRecycle::RecycleBall(FallBall record) {
  Ref<Object> bubble = record.cachedTransform;
  if (Object* container = NearestContainer(bubble->Position().x)) bubble->SetParent(container);
  Vec3 from = bubble->LocalPosition(), speed = record.GetVelocity();
  from.z = 0;
  bubble->SetLocalPosition(from);
  Vec3 on{from.x + kAhead * speed.x, std::max(from.y + kAhead * speed.y, kMouth.y), 0};
  Ref<ClipPlayer> sinking = record.ball->Animation();
  double seconds = (std::abs(on.x - from.x) + std::abs(kMouth.x - on.x)) * kSecondsPerUnit;
  Ref<Object> pot = bubble->Parent()->Find("Pot");
  MoveLocalAlong(bubble.Get(), {on, kMouth}, seconds).SetEase(Ease::Linear).OnDone([sinking, pot] {
    if (pot) Splash(*pot);
    if (!sinking) return;
    KillTweens(sinking->object);
    sinking->SetEnabled(true);
    sinking->Play();
  });
  SoundBase::Instance()->PlayLimitSound(AudioKind::BubbleRecycle);
  co_await Seconds(seconds + kSinking);
  if (sinking) sinking->SetEnabled(false);
  TakeOut(record);
}

// What has fallen is removed soon, a few a frame.
void FallToRecycle::TakeOut(const FallBall& record) {
  if (Ball* ball = record.ball.Get()) {
    mainscript::Instance()->turn.fallingBalls.Remove(ball);
    if (ball->destroyed) {
      Destroy(ball->object);
    } else {
      ball->SetPowerUp(Powerups::NONE);
      ball->isreachbottom = true;
      ball->object->SetActive(false);
      ballQueue.push_back(ball);
    }
  }
  SetRecycleActiveEff(true);
}

void FallToRecycle::LateFrame() {
  for (int i = 0; i < kRemovedPerFrame && !ballQueue.empty(); ++i) {
    Ref<Ball> ball = ballQueue.front();
    ballQueue.pop_front();
    if (ball) ball->destroy(true);
  }
  if (delayTime <= 0) return;
  delayTime -= Time::Delta();
  if (delayTime <= 0) SetRecycleActiveEff(false);
}

void FallToRecycle::SetRecycleActiveEff(bool active) {
  if (!recycleActiveEff) return;
  recycleActiveEff->SetActive(active && !IsWin);
  if (active && !IsWin) delayTime = kGlowSeconds;
}

void FallToRecycle::ClearAllCoroutine() {
  for (RoutineHandle& one : coroutines) one.Stop();
  coroutines.clear();
}

void Pot::OnEnable() {
  if (auto* zone = object->Get<TriggerZone>()) zone->entered.Add(this, [this](Collider& one) { OnEntered(one); });
}

void Pot::OnEntered(Collider& collider) {
  Ball* ball = collider.object->name.find("ball") != std::string::npos ? collider.object->Get<Ball>() : nullptr;
  if (!ball || !ball->falling) return;
  SoundBase::Instance()->PlayLimitSound(AudioKind::BubbleRecycle);
  ball->SetPowerUp(Powerups::NONE);
  ball->isreachbottom = true;
  ball->destroy(true);
}

// ----- nothing in the game calls these

Routine FallToRecycle::RecycleBall1(FallBall record) {
  for (auto* figure : record.cachedTransform->GetAllBelow<ManualUpdateSkeletonAnimation>()) {
    figure->ActiveSkeletonAnimation(false);
  }
  Ref<ClipPlayer> sinking = record.ball->Animation();
  if (sinking) {
    sinking->SetEnabled(true);
    sinking->Play("ball_recycle");
  }
  co_await Seconds(kSinkingInPlace);
  if (sinking) sinking->SetEnabled(false);
  SoundBase::Instance()->PlayLimitSound(AudioKind::BubbleRecycle);
  TakeOut(record);
}

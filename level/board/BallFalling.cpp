// A bubble that moves by itself: it falls, it is pushed away after the win, or it glides to another place.
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/BallsFallManager.h"
#include "level/board/Layers.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

namespace {

constexpr size_t kManyFalling = 31;  // bubbles at once that are celebrated
constexpr double kQueueMove = 0.2, kPushMove = 0.5, kHurriedMove = 0.01;

}  // namespace

// ----- falling

void Ball::StartFall() {
  if (falling) return;
  object->SetTag("Destroy");
  SetEnabled(false);
  Mechanics::EmptyCellOf(*this);
  mainscript& level = *mainscript::Instance();
  level.turn.fallingBalls.Add(this);
  falling = true;
  if (isHide && cloudSkelAni) cloudSkelAni->object->SetActive(false);
  DestroyCloudCreator();
  if (isTarget && LevelData::GetTarget() == TargetType::RescuePets) {
    if (object->ActiveInHierarchy()) StartRoutine(FlyToTarget());
    return;
  }
  for (auto* figure : object->GetAllBelow<ManualUpdateSkeletonAnimation>()) figure->OnFall(true);
  setTarget = false;
  object->SetParent(level.fallBallContainTrans[0].Get());
  object->layer = Layers::kFalling;
  DisableCollider();
  ClientNotifier::Instance().NotifyAll(NotifyType::BallFall, {Row, Col, object->Position()});
  BallsFallManager::Instance()->AddFallBall(object, this, object->Position());

  Object* fireworks = level.celebrateFireworks.Get();
  bool isMany = level.prepareFallBalls.size() >= kManyFalling;
  if (!isMany || !fireworks || fireworks->ActiveInHierarchy() || GameEvent::Instance()->WinStarted()) return;
  fireworks->SetActive(true);
  level.StartRoutine(level.HideCelebrateFireworks());
}

// ----- pushed away after the win

void Ball::PushBallAfterWin(Vec3 end, double speed, Vec2 shift) {
  HideShootCircleGo();
  SoundBase::Instance()->PlaySound(AudioKind::BubbleRecycle);
  DisableCollider();
  isfinshball = true;
  object->SetTag("Destroy");
  if (shift.x > 0 || shift.y > 0) {
    auto off = [](double most) { return Random::Float(static_cast<float>(-most), static_cast<float>(most)); };
    end = {end.x + off(shift.x), end.y + off(shift.y), 0};
  }
  double distance = (end - Vec3(Vec2(object->Position()))).Length();
  MoveTo(object, end, distance / speed).SetEase(Ease::Linear).OnDone([self = Ref<Ball>(this)] {
    if (self) self->destroy();
  });
}

// ----- moves in the launcher and on the board, each over a middle place

// Within its parent, which may move meanwhile: the launcher follows the camera.
void Ball::MoveOver(Vec3 middle, Vec3 end, Vec3 scale, double seconds) {
  const Object& carrier = *object->Parent();
  MoveLocalAlong(object, {carrier.ToLocal(middle), carrier.ToLocal(end)}, seconds).OnDone([self = Ref<Ball>(this)] {
    if (self) self->NewBall();
  });
  if (scale != Vec3()) ScaleTo(object, scale, seconds);
}

void Ball::bounceTo(Vec3 position, Vec3 middle, Vec3 scale) {
  switch (GameEvent::State()) {
    case GameState::Playing:
    case GameState::BlockedGame:
    case GameState::EnergyBallFly:
    case GameState::PrePlayBanner:
    case GameState::Tutorial:
      return MoveOver(middle, position, scale, kQueueMove);
    case GameState::WinProccess:
      return MoveOver(middle, position, {}, kHurriedMove);
    default:
      return;
  }
}

void Ball::SnailPushTo(Vec3 position, Vec3 middle, Vec3 scale) {
  GameState state = GameEvent::State();
  if (state != GameState::Playing && state != GameState::BlockedGame && state != GameState::EnergyBallFly) return;
  MoveOver(middle, position, scale, kPushMove);
}

// An arrow that is hit clears the line of bubbles in view to which it points. Those in view turn with every shot, at
// priority 1: right, left, up to the left, up to the right. An undo knows each direction as a kind of its own.
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kSwingSeconds = 0.3;

// The rule turns it at once; the pointer is seen to swing there.
void Swing(Ball& ball) {
  Object* pointer = ball.object->Find("Arrow");
  if (pointer) CompleteTweens(pointer);
  Vec3 before = pointer ? pointer->LocalAngles() : Vec3();
  ball.ArrowChangeDirection();
  Mechanics::PlayOnce(AudioKind::ArrowTurn);
  if (!pointer) return;
  double after = pointer->LocalAngles().z;
  pointer->SetLocalAngles(before);
  TurnTo(pointer, after, kSwingSeconds).SetEase(Ease::OutBack);
}

}  // namespace

void BallManager::ArrowChangeDirection() {
  for (auto& ball : Mechanics::Standing(arrowBalls, &Ball::IfArrowBall)) {
    if (ball->isLook) Swing(*ball);
  }
}

void Ball::ArrowChangeDirection() {
  Powerups next = powerUp == Powerups::ARROW_RIGHT      ? Powerups::ARROW_LEFT
                  : powerUp == Powerups::ARROW_LEFT     ? Powerups::ARROW_TOPLEFT
                  : powerUp == Powerups::ARROW_TOPLEFT  ? Powerups::ARROW_TOPRIGHT
                  : powerUp == Powerups::ARROW_TOPRIGHT ? Powerups::ARROW_RIGHT
                                                        : powerUp;
  SetPowerUp(next);
  if (Object* arrow = object->Find("Arrow")) InitArrowBall(arrow);
}

void Ball::InitArrowBall(Object* arrow) {
  switch (powerUp) {
    case Powerups::ARROW_RIGHT:
      return arrow->SetLocalAngles(arrowRightEularAngle);
    case Powerups::ARROW_LEFT:
      return arrow->SetLocalAngles(arrowLeftEularAngle);
    case Powerups::ARROW_TOPLEFT:
      return arrow->SetLocalAngles(arrowTopLeftEularAngle);
    case Powerups::ARROW_TOPRIGHT:
      return arrow->SetLocalAngles(arrowTopRightEularAngle);
    default:
      return;
  }
}

void Ball::ShootArrow(Done done) {
  mainscript& level = *mainscript::Instance();
  SoundBase::Instance()->PlaySound(AudioKind::ArrowBallHit);
  if (Ball* shot = level.shot.latestLaunchedBall.Get()) shot->destroy();
  level.DestroyArrow(*this, true, [self = Ref<Ball>(this), done = std::move(done)] {
    done();
    if (self) self->destroy();
  });
}

// ----- nothing in the game calls these

void Ball::ArrowSetDirection(Powerups direction) {
  if (direction == powerUp) return;
  powerUp = direction;
  if (Object* arrow = object->Find("Arrow")) InitArrowBall(arrow);
}

#include "level/specials/CubBallFly.h"

#include "engine/time/Time.h"
#include "level/board/Ball.h"
#include "level/plan/GameEvent.h"
#include "level/specials/CubAni.h"
#include "level/turn/mainscript.h"

void CubBallFly::BeginFly() {
  flybegin = true;
  if (!target) return;
  double distance = (target->object->Position() - object->Position()).Length();
  mainscript::Instance()->BufferShoot(distance / speed);
}

// The object goes back to the pool and may be any other bubble next.
void CubBallFly::OnDisable() {
  if (!object->ActiveInHierarchy()) Stop();
}

void CubBallFly::Stop() {
  isfly = flybegin = false;
  if (target) target->istarget = target->isOccupied = false;
  target = nullptr;
}

void CubBallFly::Frame() {
  Ball* ball = object->Get<Ball>();
  if (!isfly || !ball) return;
  if (GameEvent::State() == GameState::WinProccess) {
    Stop();
    return ball->StartFall();
  }
  if (!flybegin) return;
  if (ball->destroyed) return Stop();
  if (!target) return;
  Vec3 place = target->object->Position();
  if (!ball->isLook) object->SetPosition(place);
  bool arrived = (place - object->Position()).Length() <= mainscript::Instance()->fTargetDistance;
  if (arrived && target->istarget) return Land(*ball);
  object->SetPosition(MoveToward(object->Position(), place, speed * Time::Delta()));
}

void CubBallFly::Land(Ball& ball) {
  Ref<Square> cell = target;
  Stop();
  cell->SetBusy(&ball);
  mainscript::Instance()->AddAlterBallsSquare(cell.Get());
  object->SetPosition(cell->object->Position());
  ball.startFallTime = {};
  ball.isfall = false;
  if (auto* creature = object->GetBelow<CubAni>()) creature->Settle();
  ball.ConnectNearBalls();
  if (!ball.nearBalls.empty()) {
    for (auto& near : std::vector(ball.nearBalls)) near->ConnectNearBalls();
    ball.OnFlyBallEnd();
  } else if (ball.IsCueBall() && cell->row == 0) {
    ball.destroy();
  } else {
    ball.PreFlyBall();
  }
}

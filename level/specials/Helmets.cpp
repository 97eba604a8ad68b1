// A bubble with a helmet, a shield in the catalogue, opens it while the player aims beside it, and only then can it be
// matched and broken. It closes as the aim leaves, or the next bubble moves up. An undo closes all helmets.
#include "level/specials/Helmets.h"

#include <algorithm>

#include "engine/skeleton/Skeleton.h"
#include "foundation/plain/GameStrings.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

namespace {

bool HasShield(const Ref<Ball>& ball) { return ball && !ball->destroyed && ball->IsAttach(AttachmentTypes::Shield); }

}  // namespace

// The helmets around the aimed cell are opened first, then those of the previous aim that are no
// longer among them are closed. A bubble in both lists is not shut in between. With no final cell,
// aimBalls stays empty, so the helmets of the last aim close.
void BallManager::AimAndChangeSpecialBall() {
  if (!hasShield) return;
  mainscript& level = *mainscript::Instance();
  Square* center = level.aim.finalmesh();
  aimBalls.clear();
  if (center) {
    // Any first hit other than the default moves the centre to the empty cell nearest to it. If
    // there is none, the final cell remains the centre.
    if (!(level.aim.firstHitPos == Vec2(GameStrings::defaultFirstHitPos))) {
      Square* hit = FindNearestEmptySquare(level.aim.firstHitPos);
      if (hit) center = hit;
    }
    finalMeshNearSquares = creatorBall::Instance()->GetNearSquaresAround(*center, 1);
    for (auto& cell : finalMeshNearSquares) {
      Ref<Ball> ball = cell->Busy();
      if (!HasShield(ball) || !ball->isLook) continue;
      ball->ShieldChangeState(true);
      aimBalls.push_back(ball);
    }
  }
  for (auto& ball : oldAimBalls) {
    bool stillAimedAt = std::find(aimBalls.begin(), aimBalls.end(), ball) != aimBalls.end();
    // The shield is checked again because the bubble may have been destroyed or lost it since the
    // last aim.
    if (!stillAimedAt && HasShield(ball) && ball->isLook) ball->ShieldChangeState(false);
  }
  // This must come last, as the loop above still needs the previous list.
  oldAimBalls = aimBalls;
}

Square* BallManager::FindNearestEmptySquare(Vec3 position) {
  return creatorBall::Instance()->NearestEmptySquare(position, mainscript::Instance()->fMeshCircle);
}

void BallManager::ClearOldAimBalls() {
  // The list is emptied so that the next aim starts afresh. Closing is not forced, so helmets that
  // are already shut don't play their animation again.
  oldAimBalls.clear();
  CloseAllShieldBall(false);
}

void BallManager::CloseAllShieldBall(bool isForce) {
  for (auto& ball : shieldBalls) {
    auto* helmet = HasShield(ball) ? ball->object->GetBelow<HelmetAnim>() : nullptr;
    // The answer is the state after the call. Closing gives false, so the bubble becomes
    // unbreakable.
    if (helmet) ball->isUnbreakable = !helmet->ChangeHelmetStatus(false, isForce);
  }
}

bool Ball::IsHelmetOpen() const {
  auto* helmet = object->GetBelow<HelmetAnim>();
  return helmet && helmet->GetCurrentHelmetStatus();
}

void Ball::ShieldChangeState(bool isOpen) {
  // The flag is set even when no helmet is found below the bubble, so the rule doesn't depend on
  // the picture.
  isUnbreakable = !isOpen;
  if (auto* helmet = object->GetBelow<HelmetAnim>()) helmet->ChangeHelmetStatus(isOpen, false);
}

// ----- how it looks

void HelmetAnim::Wake() {
  curSkeAni = object->Get<Skeleton>();
  manualControl = object->Get<ManualUpdateSkeletonAnimation>();
  // Any starting animation but "active2" counts as open.
  isOpen = curSkeAni->animation != "active2";
  if (TrackRef first = curSkeAni->Current()) first->time = first->Length();  // it has been so for long
  // Manual updates stop when an animation completes, so ChangeHelmetStatus has to turn them on
  // before it plays the next.
  curSkeAni->completed.Add(this, [this](TrackEntry&) { manualControl->ActiveSkeletonAnimation(false); });
}

bool HelmetAnim::ChangeHelmetStatus(bool open, bool isForce) {
  if (open == isOpen && !isForce) return isOpen;
  // A forced call into the same state plays the animation without the sound: closed and told to
  // close by force, it runs "active2" in silence.
  if (open != isOpen && curSkeAni->IsVisible()) Mechanics::PlayOnce(AudioKind::HelmetVisor);
  isOpen = open;
  manualControl->ActiveSkeletonAnimation(true);
  curSkeAni->Play(isOpen ? "active" : "active2");
  return isOpen;
}

// ----- after an undo

void HelmetAnim::GiveBack(Ball& ball, int) {
  auto* helmet = ball.IsAttach(AttachmentTypes::Shield) ? ball.object->GetBelow<HelmetAnim>() : nullptr;
  if (helmet) ball.isUnbreakable = !helmet->ChangeHelmetStatus(false, true);
}

// Bubbles with a helmet open it while the player aims beside them.
#include <algorithm>

#include "foundation/plain/GameStrings.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/specials/HelmetAnim.h"
#include "level/turn/mainscript.h"

namespace {

bool HasShield(const Ref<Ball>& ball) { return ball && !ball->destroyed && ball->IsAttach(AttachmentTypes::Shield); }

}  // namespace

void BallManager::AimAndChangeSpecialBall() {
  if (!hasShield) return;
  mainscript& level = *mainscript::Instance();
  Square* center = level.aim.finalmesh();
  // Rebuilt with each call and compared with oldAimBalls below. Without an aimed square it stays
  // empty, so that all helmets opened before are closed.
  aimBalls.clear();
  if (center) {
    // The default position stands for no hit; the square of the aim itself is then the centre.
    // Otherwise the empty square nearest to the hit takes its place, if there is one.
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
    // Helmets that are still aimed at are left alone, so they do not flap with every move of the
    // aim.
    if (!stillAimedAt && HasShield(ball) && ball->isLook) ball->ShieldChangeState(false);
  }
  oldAimBalls = aimBalls;
}

Square* BallManager::FindNearestEmptySquare(Vec3 position) {
  return creatorBall::Instance()->NearestEmptySquare(position, mainscript::Instance()->fMeshCircle);
}

void BallManager::ClearOldAimBalls() {
  oldAimBalls.clear();
  // Goes through all shields, not just those aimed at last.
  CloseAllShieldBall(false);
}

void BallManager::CloseAllShieldBall(bool isForce) {
  for (auto& ball : shieldBalls) {
    auto* helmet = HasShield(ball) ? ball->object->GetBelow<HelmetAnim>() : nullptr;
    // The answer of the helmet decides: the bubble is unbreakable when ChangeHelmetStatus returns
    // false.
    if (helmet) ball->isUnbreakable = !helmet->ChangeHelmetStatus(false, isForce);
  }
}

// Bubbles with a helmet open it while the player aims beside them.
#include <algorithm>

#include "board/Ball.h"
#include "board/Square.h"
#include "board/creatorBall.h"
#include "gameplay/mainscript.h"
#include "specials/BallManager.h"
#include "ui/kit/GameStrings.h"

namespace {

// The order matters: null is ruled out first, then a destroyed bubble, and only then is the
// attachment asked for.
bool HasShield(const Ref<Ball>& ball) { return ball && !ball->destroyed && ball->IsAttach(AttachmentTypes::Shield); }

}  // namespace

// Opens the shields around the landing cell, then closes those opened by the previous aim and no
// longer beside it. Without a landing cell aimBalls stays empty, so the earlier ones close.
void BallManager::AimAndChangeSpecialBall() {
  if (!hasShield) return;
  mainscript& level = *mainscript::Instance();
  Square* center = level.finalmesh();
  aimBalls.clear();
  if (center) {
    // At the default position finalmesh stays the centre; otherwise the nearest empty cell to the
    // hit replaces it, if there is one.
    if (!(level.firstHitPos == Vec2(GameStrings::defaultFirstHitPos))) {
      Square* hit = creatorBall::Instance()->NearestEmptySquare(level.firstHitPos, level.fMeshCircle);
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
  // With A and B before and B and C now, only A is closed.
  for (auto& ball : oldAimBalls) {
    bool stillAimedAt = std::find(aimBalls.begin(), aimBalls.end(), ball) != aimBalls.end();
    if (!stillAimedAt && HasShield(ball) && ball->isLook) ball->ShieldChangeState(false);
  }
  oldAimBalls = aimBalls;
}

void BallManager::ClearOldAimBalls() {
  oldAimBalls.clear();
  CloseAllShieldBall(false);
}

void BallManager::CloseAllShieldBall(bool) {
  for (auto& ball : shieldBalls) {
    if (HasShield(ball)) ball->ShieldChangeState(false);
  }
}

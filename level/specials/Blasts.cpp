// Blasts and arrows on demand: what the skills of a tower run let any bubble do.
#include <algorithm>

#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ShakeController.h"

namespace {

// Caps the directions of one call; the fourth is left out by chance.
constexpr int kMostArrows = 3;
constexpr double kArrowStep = 0.001;  // seconds between two of a line

Vec3 AnglesOf(Powerups power) {
  switch (power) {
    case Powerups::ARROW_LEFT:
      return Ball::arrowLeftEularAngle;
    case Powerups::ARROW_TOPLEFT:
      return Ball::arrowTopLeftEularAngle;
    case Powerups::ARROW_TOPRIGHT:
      return Ball::arrowTopRightEularAngle;
    default:
      // Anything that is not one of the three arrows above, the bomb included, gets the angle of
      // the right arrow.
      return Ball::arrowRightEularAngle;
  }
}

}  // namespace

Object* BallManager::PlayBallExtraEffect(Ball& ball, Powerups power) {
  const std::vector<ItemKind>& kinds = LevelEditorBase::THIS()->items;
  auto kind = std::ranges::find(kinds, power, &ItemKind::powerUp);
  // No kind in the catalogue has this power, so there is nothing to show. The caller gets null, as
  // it does when the effect itself cannot be made.
  if (kind == kinds.end()) return nullptr;
  Object* effect = Mechanics::ShowEffect(kind->onDestroyEffect, ball.object->Position());
  if (effect) effect->SetLocalAngles(AnglesOf(power));
  return effect;
}

void BallManager::BallExplode(Ball& ball, int explodeRange) {
  // The bubble is stripped of its prefabs first but goes back to the pool last: DestroyAround and
  // the effect still work from its place.
  ball.DestroyPrefabs();
  ShakeController::ShakeMainCamera();
  SoundBase::Instance()->PlaySound(AudioKind::BombExplosion);
  mainscript::Instance()->DestroyAround(ball, explodeRange);
  // The bomb's effect is borrowed, and its scale follows the range.
  if (Object* blast = PlayBallExtraEffect(ball, Powerups::COUNTDOWN_BOMB)) blast->SetLocalScale(explodeRange);
  creatorBall::Instance()->RecycleBall(ball);
}

void BallManager::BallExtraArrowDestory(Ball& ball, int lines) {
  Powerups ways[] = {Powerups::ARROW_LEFT, Powerups::ARROW_RIGHT, Powerups::ARROW_TOPLEFT, Powerups::ARROW_TOPRIGHT};
  chance.Shuffle(ways);
  mainscript& level = *mainscript::Instance();
  // Shuffled directions do not repeat within a call. With 2 lines the first two are used; with 4
  // the loop still stops after three.
  for (int i = 0; i < std::min(lines, kMostArrows); ++i) {
    BallList line = level.GetLinebyArrow(ball, ways[i]);
    PlayBallExtraEffect(ball, ways[i]);
    // The list is handed over, and its bubbles go one after another at kArrowStep.
    level.destroyBallsArray(std::move(line), kArrowStep, true);
    SoundBase::Instance()->PlaySound(AudioKind::StraightShock);
  }
}

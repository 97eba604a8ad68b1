// The powers of bubbles that reach over the board.
#include "board/Ball.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "specials/BallManager.h"

namespace {

// Each power below calls this with its own name, so the log tells which was triggered.
void LogAbsent(const char* power) { LogWarning(Str("this power does nothing yet: ", power)); }

}  // namespace

// Takes no account of the number or the second bubble. done runs before this method returns, and
// only when ball isn't null.
void BallManager::ChangeBallsColorAround(Ball* ball, int, Ball*, std::function<void()> done) {
  LogAbsent("change of colour");
  if (ball) done();
}

void BallManager::ChangeBallsColorRnd(Ball* ball, int, Ball*, std::function<void()> done) {
  LogAbsent("octopus");
  if (ball) done();
}

// Only the shot is destroyed; the first bubble stays as it is.
void BallManager::BlackHoleSuck(Ball&, Ball& shot) {
  LogAbsent("black hole");
  shot.destroy();
}

// Here the bubble itself goes, at once.
void BallManager::PumpkinTrigger(Ball& ball) {
  LogAbsent("pumpkin");
  ball.destroy();
}

void BallManager::ActiveFireworkBallMissle(Ball&) { LogAbsent("firework"); }
void BallManager::ActiveSpiltBomb(Square&) { LogAbsent("split bomb"); }
void BallManager::AppleChange(Ball&) { LogAbsent("apple"); }
void BallManager::FallBallAndGetCoin(Ball&) { LogAbsent("apple"); }
void BallManager::TransformAndGetRandomProp(Ball&) { LogAbsent("apple"); }
void BallManager::TriggerSquirrel(Ball&) { LogAbsent("squirrel"); }

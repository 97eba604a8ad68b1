// Bubbles that change in their place between two turns: arrows, move bubbles, count-down bombs, iron.
#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/specials/BallManager.h"
#include "level/specials/BallStepCounter.h"
#include "level/specials/CountDownBombBall.h"
#include "level/specials/Mechanics.h"
#include "level/specials/OneStepBallChanger.h"
#include "level/turn/mainscript.h"

namespace {

using BallList = BallManager::BallList;

// How long waitToExplode stays true once bombs have gone off.
constexpr double kBlastSeconds = 0.5;
constexpr double kArrowSwing = 0.3;

// Those that stand on the board and are still what the list took them for.
BallList Live(BallList listed, const std::function<bool(Ball&)>& isMember) {
  // The list comes by value, so the manager's own list keeps its entries. isMember runs only for
  // bubbles that passed Stands.
  std::erase_if(listed, [&](const Ref<Ball>& ball) { return !Mechanics::Stands(ball) || !isMember(*ball); });
  return listed;
}

BallList Live(BallList listed, Powerups power) {
  return Live(std::move(listed), [power](Ball& ball) { return ball.powerUp == power; });
}

BallList LiveBombs(const BallManager& manager) {
  return Live(manager.ballData.GetBallList(Powerups::COUNTDOWN_BOMB), Powerups::COUNTDOWN_BOMB);
}

// A counter never counts in the turn in which it comes into view.
bool Counts(Ball& ball) { return !std::exchange(ball.isCantLook, !ball.isLook) && ball.isLook; }

// The rule turns it at once; the pointer is seen to swing there.
void TurnArrow(Ball& ball) {
  Object* pointer = ball.object->Find("Arrow");
  // Ends a swing still under way, so that the angles read next are those of rest and no old tween
  // pulls at the pointer during the new one.
  if (pointer) CompleteTweens(pointer);
  Vec3 before = pointer ? pointer->LocalAngles() : Vec3();
  ball.ArrowChangeDirection();
  Mechanics::PlayOnce(AudioKind::ArrowTurn);
  if (!pointer) return;
  double after = pointer->LocalAngles().z;
  // ArrowChangeDirection has already put the pointer at its new angle. It is set back here so that
  // the swing starts from the old one; the rule itself is done.
  pointer->SetLocalAngles(before);
  TurnTo(pointer, after, kArrowSwing).SetEase(Ease::OutBack);
}

Routine FlipIron() {
  // The irons are gathered after all waiting, so those destroyed by this shot are no longer among
  // them.
  co_await EndOfFrame();
  while (mainscript::Instance()->turn.isDestroying) co_await NextFrame();
  while (mainscript::Instance()->turn.ischange) co_await NextFrame();
  BallManager& manager = *BallManager::instance();
  BallList irons = Live(manager.ironBalls, [](Ball& ball) { return ball.IsAttach(AttachmentTypes::Iron); });
  // From here on CheckIfIronOpenOrNull answers true without a look at the bubble.
  if (irons.empty()) manager.hasIron = false;
  for (auto& ball : irons) {
    if (!ball->isLook) continue;
    ball->IronChangeState();
    Mechanics::PlayOnce(AudioKind::IronJaws);
  }
}

}  // namespace

void BallManager::ArrowChangeDirection() {
  // Arrows out of view stay in the list and keep their direction. The flag falls when no arrow is
  // left at all, seen or not.
  BallList arrows = Live(arrowBalls, &Ball::IfArrowBall);
  if (arrows.empty()) hasArrow = false;
  for (auto& ball : arrows) {
    if (ball->isLook) TurnArrow(*ball);
  }
}

void BallManager::StepBallChangeStep() {
  BallList counters = Live(stepBalls, Powerups::ADD_FIVE_STEP);
  if (counters.empty()) hasStep = false;
  for (auto& ball : counters) {
    auto* counter = ball->object->GetBelow<BallStepCounter>();
    // Counts must come first: it also notes whether the bubble is in view, even if there is no
    // counter. A bubble hidden in turn 1 gets isCantLook; in view in turn 2 it loses that mark but
    // does not count; in turn 3 it counts.
    if (Counts(*ball) && counter) counter->CountDown();
  }
}

void BallManager::OneStepBallChange() {
  for (auto& ball : oneStepBalls) {
    // Unlike the other counters, these change out of view too.
    auto* changer = Mechanics::Stands(ball) ? ball->object->GetBelow<OneStepBallChanger>() : nullptr;
    if (changer) changer->ChangeBallPlusOrDec();
  }
}

void BallManager::CountDownBombChangeStep() {
  BallList due;
  for (auto& ball : LiveBombs(*this)) {
    auto* bomb = ball->object->GetBelow<CountDownBombBall>();
    if (Counts(*ball) && bomb) {
      bomb->CountDown();
      Mechanics::PlayOnce(AudioKind::BombTick);
    }
    // Tested apart from the counting, so a bomb already at zero goes off even in a turn in which
    // it did not count.
    if (bomb && bomb->nowCount < 1) due.push_back(ball);
  }
  if (due.empty()) return;
  // Raised before the first bomb is destroyed and lowered half a second later, so the flag covers
  // the whole blast.
  waitToExplode = true;
  CallAfter("Exploded", kBlastSeconds, [this] {
    // A blast can bring other bombs into view. Clearing their mark lets them count in the next
    // turn instead of sitting it out.
    CanLookUnlock();
    waitToExplode = false;
  });
  for (auto& ball : due) {
    // The blast of one bomb may have reached a later one in this list, hence the test of each
    // reference.
    if (ball) ball->destroy();
  }
}

void BallManager::CanLookUnlock() {
  for (auto& ball : LiveBombs(*this)) {
    if (ball->isLook) ball->isCantLook = false;
  }
}

void BallManager::IronBallChange() { StartRoutine(FlipIron()); }

bool BallManager::CheckIfIronOpenOrNull(const Ball& ball) const {
  // True means that no closed iron is in the way: no iron on the board, none on this bubble, or
  // its jaws are open.
  return !hasIron || !ball.IsAttach(AttachmentTypes::Iron) || ball.ironOpen;
}

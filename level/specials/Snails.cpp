// A snail pushes its row one cell towards the first gap, and leaves a new bubble before its nose. It does so between
// two shots, at priority 10, while it is in view. A shot that lands beside it ends it.
// An undo knows it by its kind alone.
#include "level/specials/Snails.h"

#include "engine/skeleton/Skeleton.h"
#include "foundation/player/SystemInfoManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/BallInfoManager.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

namespace {

using Cells = std::vector<Ref<Square>>;

constexpr double kWindUp = 0.4, kUntilSound = 0.2, kUntilBubble = 0.4;
constexpr double kEffectSeconds = 1;

bool IsSnail(const Ball& ball) { return ball.powerUp == Powerups::SNAIL_LEFT || ball.powerUp == Powerups::SNAIL_RIGHT; }

// The cells run from the snail's nose to the gap.
Routine Push(Ref<Ball> snail, Cells cells) {
  co_await NextFrame();
  if (!Mechanics::Stands(snail) || Mechanics::IsLevelOver() || GameEvent::State() == GameState::OutOfMoves) co_return;
  if (auto* worm = snail->object->GetBelow<WormAnim>()) worm->PlayPushAnim();
  co_await Seconds(kWindUp);
  while (GameEvent::State() == GameState::Pause) co_await NextFrame();
  if (!Mechanics::Stands(snail) || Mechanics::IsLevelOver()) co_return;

  for (size_t i = cells.size() - 1; i > 0; --i) {
    if (Ball* pushed = cells[i - 1]->Busy()) Mechanics::Carry(*pushed, *cells[i]);
    cells[i - 1]->SetBusy(nullptr);
  }
  co_await Seconds(kUntilSound);
  SoundBase::Instance()->PlaySound(AudioKind::SnowbabyAttack, 1);
  co_await Seconds(kUntilBubble);

  mainscript& level = *mainscript::Instance();
  Mechanics::ShowEffect(level.wormPushDestroyEffect, cells.front()->object->Position(), kEffectSeconds);
  Mechanics::Fill(*cells.front(), nullptr);
  level.ConnectNearBallsByChanged(cells, 1);
}

}  // namespace

bool BallManager::SnailCreateAndPushBall() {
  bool isAnyInView = false;
  for (auto& snail : BallList(snailBalls)) {
    if (!Mechanics::Stands(snail) || snail->beSilenced || !IsSnail(*snail)) continue;
    if (!BallInfoManager::Instance()->IsBallInCamera(*snail)) continue;
    isAnyInView = true;
    Cells cells;
    Square* gap = CheckCanPushEmptySquare(*snail, snail->powerUp == Powerups::SNAIL_LEFT, cells);
    if (!gap) continue;
    BallInfoManager::Instance()->ActiveNearSquaresColider(*gap);
    StartRoutine(SnailPushBall(snail, std::move(cells)));
    ++currentSnailActiveNum;
  }
  return isAnyInView;
}

Square* BallManager::CheckCanPushEmptySquare(const Ball& snailBall, bool isLeft, Cells& occupiedSquares) {
  creatorBall& board = *creatorBall::Instance();
  occupiedSquares.clear();
  int step = isLeft ? -1 : 1;
  for (int column = snailBall.Col + step; Square* cell = board.GetSquareNullAble(snailBall.Row, column);
       column += step) {
    Ball* there = cell->Busy();
    if (there && (IsSnail(*there) || BallExpend::IsBallStrongObstacle(*there))) return nullptr;
    if (cell == board.ghostSquare.Get()) return nullptr;
    occupiedSquares.emplace_back(cell);
    if (!there && !cell->isOccupied) return cell;
  }
  return nullptr;
}

Routine BallManager::SnailPushBall(Ref<Ball> snailBall, Cells occupiedSquares) {
  ++snailPushes;
  for (auto& cell : occupiedSquares) cell->isOccupied = true;
  co_await Push(snailBall, occupiedSquares);
  for (auto& cell : occupiedSquares) cell->isOccupied = false;
  --snailPushes;
}

// ----- how it looks

void WormAnim::Wake() {
  curSkeAni = object->Get<Skeleton>();
  manualControl = object->Get<ManualUpdateSkeletonAnimation>();
  if (Ball* ball = object->GetAbove<Ball>(); ball && ball->powerUp == Powerups::SNAIL_RIGHT) FlipXAnim();
}

void WormAnim::PlayPushAnim() {
  manualControl->ActiveSkeletonAnimation(true);
  curSkeAni->Play("active")->completed.Add(this, [this](TrackEntry&) { PlayIdleAnim(); });
}

void WormAnim::PlayIdleAnim() {
  bool moves = !SystemInfoManager::IsLowPerformanceMachine();
  manualControl->ActiveSkeletonAnimation(moves);
  if (moves) curSkeAni->Play("idle", true);
}

void WormAnim::FlipXAnim() {
  curSkeAni->flipX = true;
  Vec3 place = object->LocalPosition();
  object->SetLocalPosition({-place.x, place.y, 0});
}

// Powers that reach over the board: blasts and arrows on demand, bombs that split, black holes.
#include <algorithm>

#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/AutoLockFlyItem.h"
#include "level/specials/BallManager.h"
#include "level/specials/BlackHoleBall.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ShakeController.h"

namespace {

// One fewer than the four directions, so even the largest volley leaves one out.
constexpr int kMostArrows = 3;
constexpr double kArrowStep = 0.001;  // seconds between two of a line
constexpr int kSplitPieces = 2;

constexpr double kSwallowing = 0.2, kSwallowedSize = 0.5;
constexpr int kHoleIsFull = 2;
constexpr double kUntilHoleBursts = 0.3, kUntilReplaced = 0.1;
constexpr int kHoleResults[] = {6, 10, 16, 25, 26, 27, 34, 35, 36, 37, 43, 55, 21};  // places in the catalogue

Vec3 AnglesOf(Powerups power) {
  switch (power) {
    case Powerups::ARROW_LEFT:
      return Ball::arrowLeftEularAngle;
    case Powerups::ARROW_TOPLEFT:
      return Ball::arrowTopLeftEularAngle;
    case Powerups::ARROW_TOPRIGHT:
      return Ball::arrowTopRightEularAngle;
    default:
      // Also taken by powers that are no arrows, such as the bomb effect of BallExplode.
      return Ball::arrowRightEularAngle;
  }
}

void BlastAround(Ball& hit) {
  // SettleBoard is handed over to follow the destruction, as the piece lands on its own, outside
  // any other blast.
  mainscript::Instance()->DestroyAround(hit, 1, Mechanics::SettleBoard);
  SoundBase::Instance()->PlaySound(AudioKind::BombExplosion);
}

Routine Transform(Ref<Ball> hole) {
  // The result is drawn before the wait; from here on the hole may still be lost to something
  // else, which is tested after it.
  ItemKindRef kind = LevelEditorBase::THIS()->Item(chance.Pick(kHoleResults));
  co_await Seconds(kUntilHoleBursts);
  if (!Mechanics::Stands(hole)) co_return;
  // Kept before the bubble is destroyed, because the new one has to go into the same cell.
  Ref<Square> cell = hole->square();
  hole->destroy();
  co_await Seconds(kUntilReplaced);
  // Only a colourless result that really got into the cell makes the launcher change its mirror.
  // The board is settled in either case.
  if (Mechanics::Fill(*cell, kind) && kind->color == ItemColor::None) {
    mainscript::Instance()->launcher->ReChangeMirrorBall();
  }
  Mechanics::SettleBoard();
}

// The shot slides into the hole and shrinks, and is then destroyed and counted. The caller holds
// the turn for this routine, and Transform is awaited inside it, so the turn waits for both.
Routine Swallow(Ref<Ball> hole, Ref<Ball> shot) {
  SoundBase::Instance()->PlaySound(AudioKind::BlackHoleGulp);
  MoveTo(shot->object, hole->object->Position(), kSwallowing).SetEase(Ease::InSine);
  ScaleTo(shot->object, kSwallowedSize, kSwallowing).SetEase(Ease::InSine);
  co_await Seconds(kSwallowing);
  // Let go of before the test, so that the level does not keep the shot even if it has gone in the
  // meantime.
  mainscript::Instance()->shot.newBall2 = nullptr;
  if (!Mechanics::Stands(shot)) co_return;
  // Must be set before destroy, or the swallowed shot would burst visibly.
  shot->isDontShowDestroyEffect = true;
  shot->destroy();
  auto* whirl = Mechanics::Stands(hole) ? hole->object->GetBelow<BlackHoleBall>() : nullptr;
  if (!whirl) co_return;
  whirl->SetSuckCountState(whirl->suckBallCount + 1);
  // The first shot brings the count from 0 to 1 and the hole stays; the second brings it to 2, and
  // the hole transforms.
  if (whirl->suckBallCount >= kHoleIsFull) co_await Transform(hole);
}

}  // namespace

// ----- on demand

Object* BallManager::PlayBallExtraEffect(Ball& ball, Powerups power) {
  const std::vector<ItemKind>& kinds = LevelEditorBase::THIS()->items;
  // Takes the look from the first kind in the catalogue with this power. Without one there is no
  // effect, and callers must expect null.
  auto kind = std::ranges::find(kinds, power, &ItemKind::powerUp);
  if (kind == kinds.end()) return nullptr;
  Object* effect = Mechanics::ShowEffect(kind->onDestroyEffect, ball.object->Position());
  if (effect) effect->SetLocalAngles(AnglesOf(power));
  return effect;
}

void BallManager::BallExplode(Ball& ball, int explodeRange) {
  ball.DestroyPrefabs();
  ShakeController::ShakeMainCamera();
  SoundBase::Instance()->PlaySound(AudioKind::BombExplosion);
  mainscript::Instance()->DestroyAround(ball, explodeRange);
  // The effect is scaled by the range, so a range of 2 shows a blast twice as large.
  if (Object* blast = PlayBallExtraEffect(ball, Powerups::COUNTDOWN_BOMB)) blast->SetLocalScale(explodeRange);
  // Comes last, as the destruction and the effect both still need the bubble's place.
  creatorBall::Instance()->RecycleBall(ball);
}

void BallManager::BallExtraArrowDestory(Ball& ball, int lines) {
  Powerups ways[] = {Powerups::ARROW_LEFT, Powerups::ARROW_RIGHT, Powerups::ARROW_TOPLEFT, Powerups::ARROW_TOPRIGHT};
  chance.Shuffle(ways);
  mainscript& level = *mainscript::Instance();
  // After the shuffle the first entries are a random choice without repeats: 2 lines give two
  // different directions, 5 lines are cut to three.
  for (int i = 0; i < std::min(lines, kMostArrows); ++i) {
    // The line is collected before anything on it is destroyed.
    BallList line = level.GetLinebyArrow(ball, ways[i]);
    PlayBallExtraEffect(ball, ways[i]);
    level.destroyBallsArray(std::move(line), kArrowStep, true);
    SoundBase::Instance()->PlaySound(AudioKind::StraightShock);
  }
}

// ----- bombs that split

void BallManager::ActiveSpiltBomb(Square& square) {
  const Asset<Template>& source = GameSceneFactory::Instance()->GetSpiltBomb();
  for (int i = 0; i < kSplitPieces; ++i) {
    // Drawn afresh for each piece, with the check deciding what may be hit from this square.
    Ball* target = GetRandomInLookTarget([&](Ball& ball) { return isTargetAble(&ball, square); });
    // Tested before the piece is taken from the pool, so none is left over without a goal.
    if (!target) return;
    Object* piece = GamePrefabPool::Instance()->SpawnObject("game", source);
    piece->SetPosition(square.object->Position());
    // A pooled piece may still have the size of its last use.
    piece->SetLocalScale(1);
    AutoLockFlyItem& flight = *piece->Get<AutoLockFlyItem>();
    flight.SetTarget(target);
    flight.Init(BlastAround, source);
  }
}

Ball* BallManager::GetRandomInLookTarget(const std::function<bool(Ball&)>& check) {
  BallList targets = GetInLookBalls(check);
  // Null if nothing in view passes the check.
  return targets.empty() ? nullptr : chance.Pick(targets).Get();
}

// ----- black holes

void BallManager::BlackHoleSuck(Ball& blackHole, Ball& shot) { Mechanics::HoldTurn(Swallow(blackHole, shot)); }

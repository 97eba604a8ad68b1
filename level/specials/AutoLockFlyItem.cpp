/*
 * Flies a pooled object onto a bubble and runs an action on it there. FixedStep drives it: an idle
 * item with a good target starts a hop, and one whose target has gone looks for another, pausing
 * in Turning if it was in the air. ArriveCheck either runs the action and leaves, or goes idle
 * without a target so that the next step searches again. Init must come first, as it supplies the
 * action and the pool to which Leave returns the object.
 */
#include "level/specials/AutoLockFlyItem.h"

#include "engine/time/Tween.h"
#include "foundation/data/EMath.h"
#include "level/around/GameScoreSystem.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/GamePrefabPool.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kHopHeight = 0.4;
constexpr double kTurnSeconds = 0.1;  // that it hangs in the air before it takes another target
constexpr double kLift = 0.01;
constexpr int kSpareItems = 10;

}  // namespace

void AutoLockFlyItem::Init(std::function<void(Ball&)> action, Asset<Template> pool) {
  arriveAction = std::move(action);
  destroyPool = std::move(pool);
  // Movement is measured from here, so the first step doesn't turn the item along the leap from
  // wherever it was before.
  lastPosition = object->Position();
}

// The old target is unmarked before the new one is marked, so setting the same bubble twice leaves
// it marked.
void AutoLockFlyItem::SetTarget(Ball* targetBall) {
  if (target) target->isMarkedTarget = false;
  target = targetBall;
  if (target) target->isMarkedTarget = true;
}

bool AutoLockFlyItem::isTargetAble(const Ball* ball) {
  if (!ball || ball->destroyed || ball->falling || BallExpend::IsBallObstacle(*ball)) return false;
  return !ball->isfall || ball->IfCanFly();
}

void AutoLockFlyItem::FixedStep() {
  if (Mechanics::IsLevelOver()) return Destroy(object);
  Mechanics::PointUpAlong(*object, object->Position() - lastPosition);
  lastPosition = object->Position();
  if (isTargetAble(target.Get())) {
    if (state == State::Idle) Hop();
    return;
  }
  if (!FindTarget()) return Leave();
  if (state != State::Flying) return;
  state = State::Turning;
  KillTweens(object);
  CallAfter("Turned", kTurnSeconds, [this] {
    if (state == State::Turning) state = State::Idle;
  });
}

bool AutoLockFlyItem::FindTarget() {
  SetTarget(BallManager::instance()->GetRandomInLookTarget([](Ball& ball) { return isTargetAble(&ball); }));
  return bool(target);
}

void AutoLockFlyItem::Hop() {
  state = State::Flying;
  Vec3 center = object->Position();
  if (isLockFaceTo) Mechanics::PointUpAlong(*object, target->object->Position() - center);
  // The start is fixed but the target's place is read at every step, so the hop follows a bubble
  // that moves.
  auto place = [this, center](double part) {
    if (!isTargetAble(target.Get())) return;
    object->SetPosition(EMath::Parabola(center, target->object->Position(), kHopHeight, part));
  };
  ValueTo(object, 0, 1, flyTime, place).SetEase(Ease::InSine).OnDone(this, [this] { ArriveCheck(); });
}

void AutoLockFlyItem::ArriveCheck() {
  state = State::Idle;
  // Kept aside because SetTarget clears the target. The mark goes even when the hop misses, which
  // lets the bubble be picked again.
  Ball* hit = target.Get();
  SetTarget(nullptr);
  if (!isTargetAble(hit)) return;
  if (Distance(object->Position(), hit->object->Position()) >= mainscript::Instance()->fTargetDistance) return;
  object->SetLocalScale(normalScale);
  if (arriveAction) arriveAction(*hit);
  Mechanics::SettleBoard();
  GameScoreSystem::Instance()->FadePopupTexts();
  Leave();
}

void AutoLockFlyItem::Leave() {
  state = State::Idle;
  Mechanics::ShowEffect(destroyPrefab, object->Position());
  object->SetActive(false);
  GamePrefabPool::Instance()->DespawnObject("game", destroyPool, object, kSpareItems);
}

// ----- nothing in the game calls these

Routine AutoLockFlyItem::ActiveFlyAround() {
  object->SetPosition(object->Position() + Vec3{0, kLift, 0});
  for (;;) co_await NextFrame();
}

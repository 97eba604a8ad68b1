/*
 * Shared steps for special bubbles: picking those that still stand, remaking a bubble in place,
 * filling and emptying cells, and showing effects. Whatever must delay the end of the turn is
 * entered with the level as a flying object and taken out when done. Components do this as they
 * are enabled and disabled, while HoldTurn makes an object that lasts as long as its routine.
 */
#include "level/specials/Mechanics.h"

#include <cmath>

#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kSpareEffects = 30;
constexpr double kMoment = 0.1;  // seconds
constexpr double kNewSize = 0.3, kGrowing = 0.2;

// The hold is entered before the work takes its first step, and is taken out before its object is
// destroyed.
Routine Holding(Routine work) {
  Ref<Object> hold = Object::Create("TurnHold");
  mainscript::Instance()->AddFlyingSubObject(hold.Get());
  co_await std::move(work);
  mainscript::Instance()->RemoveFlyingSubObject(hold.Get());
  Destroy(hold);
}

// Not a tween of its size: that would go on when the bubble falls, in a place with other measures.
void GrowIn(Ball& ball) {
  ball.object->SetLocalScale(kNewSize);
  // OutBack goes a little beyond full size before it settles at 1. The check runs at each step,
  // since the bubble may fall or be recycled meanwhile.
  ValueTo(&ball, kNewSize, 1, kGrowing, [&ball](double size) {
    if (!ball.falling && !ball.isRecycled) ball.object->SetLocalScale(size);
  }).SetEase(Ease::OutBack);
}

}  // namespace

void FlyingSubObject::OnEnable() {
  if (mainscript* level = mainscript::Instance()) level->AddFlyingSubObject(object);
}

void FlyingSubObject::OnDisable() {
  // Tweens on the object end here, so that none goes on moving it after its flight.
  KillTweens(object);
  if (mainscript* level = mainscript::Instance()) level->RemoveFlyingSubObject(object);
}

bool Mechanics::Stands(const Ref<Ball>& ball) { return ball && ball->Stands(); }

std::vector<Ref<Ball>> Mechanics::Standing(std::vector<Ref<Ball>> listed, const std::function<bool(Ball&)>& isMember) {
  // Stands comes first, so isMember never gets a null bubble. The list is a copy, which leaves the
  // caller's own as it was.
  std::erase_if(listed, [&](const Ref<Ball>& ball) { return !Stands(ball) || !isMember(*ball); });
  return listed;
}

// Each call stores whether the bubble is out of view now and tests what the last call stored. Out
// of view, it stores true; in the first turn in view that true still bars it; in the next it
// counts. Call it just once a turn for each bubble.
bool Mechanics::CountsThisTurn(Ball& ball) { return !std::exchange(ball.isCantLook, !ball.isLook) && ball.isLook; }

// This relies on the order of GameState: everything from WinProccess on counts as over.
bool Mechanics::IsLevelOver() { return GameEvent::State() >= GameState::WinProccess; }

void Mechanics::SettleBoard() { mainscript::Instance()->SettleBoard(); }

void Mechanics::HoldTurn(Routine work) { BallManager::instance()->StartRoutine(Holding(std::move(work))); }

void Mechanics::Rebuild(Ball& ball, ItemColor color, const ItemKindRef& kind) {
  BallManager& manager = *BallManager::instance();
  // Old references and prefabs go before createBall gets the same object to build on. The flags
  // and states are cleared before it too, so that they can't wipe what the new kind sets.
  manager.RemoveBallRef(ball);
  ball.DestroyPrefabs();
  ball.DestroyCloudCreator();
  ball.OpenCloud();
  ball.beSilenced = ball.isSpecialBall = ball.executed = false;
  ball.ballState = ball.attachmentState = ball.ischange = 0;
  ball.object->SetParent(manager.NecessaryBallsParent());  // a rock didn't count
  ball.object->SetLocalAngles({});
  creatorBall::Instance()->createBall(ball.object->Position(), color, false, kind, nullptr, ball.object);
}

Ball* Mechanics::Fill(Square& cell, const ItemKindRef& kind, const AttachmentKindRef& attachment) {
  // A cell marked istarget is refused even while it is empty, so callers must expect null.
  if (cell.Busy() || cell.istarget || IsLevelOver()) return nullptr;
  ItemColor color = kind ? kind->color : ItemColor::random;
  Ball* ball = creatorBall::Instance()->createBall(cell.object->Position(), color, false, kind, attachment);
  cell.SetBusy(ball);
  mainscript::Instance()->ConnectNearBallsInRadius(&cell, 1);
  GrowIn(*ball);
  return ball;
}

void Mechanics::Carry(Ball& ball, Square& cell) {
  Vec3 place = cell.object->Position();
  ball.SnailPushTo(place, place, {1, 1, 1});
  cell.SetBusy(&ball);
}

void Mechanics::EmptyCellOf(Ball& ball) {
  if (Square* cell = ball.square(); cell && cell->Busy() == &ball) cell->SetBusy(nullptr);
}

Object* Mechanics::ShowEffect(const Asset<Template>& effect, Vec3 place, double seconds) {
  Object* shown = GamePrefabPool::Instance()->SpawnObject("game", effect);
  if (!shown) return nullptr;
  shown->SetPosition(place);
  shown->SetLocalScale(1);
  GamePrefabPool::Instance()->DespawnLater(seconds, "game", effect, shown, kSpareEffects);
  return shown;
}

void Mechanics::PointUpAlong(Object& object, Vec2 way) {
  // Zero degrees is up and angles grow anticlockwise: (0, 1) gives 0, (1, 0) gives -90 and (-1, 0)
  // gives 90.
  if (way != Vec2()) object.SetAngle(std::atan2(-way.x, way.y) * 180 / kPi);
}

void Mechanics::PlayOnce(AudioKind sound) {
  // The sound is played before it is barred for 0.1 seconds. The other way round, the first
  // request would be barred too.
  SoundBase::Instance()->PlaySound(sound);
  SoundBase::Instance()->ForbidSound(sound, kMoment);
}

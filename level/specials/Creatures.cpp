// A bubble with a creature or a bat that is freed doesn't fall: it flies to a free cell beside another bubble, best to
// one of its colour, and settles there. Where none is free it leaves the screen. In levels that rescue creatures, one
// whose bubble bursts flies to the goal. The turn waits for them. How a creature looks stands in CubAni.cpp.
#include "level/specials/Creatures.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/MenuTargetManager.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/creatorBall.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/specials/BallManager.h"
#include "level/specials/Crows.h"
#include "level/specials/CubAni.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kTakeOffEffects = 10;
constexpr double kTakeOffEffectSeconds = 2;
constexpr double kOpening = 0.1, kOpeningBlock = 0.2;  // of what covers a flyer
constexpr double kAfterMove = 0.3, kAfterMoveBlock = 0.35;

constexpr double kUnwrapping = 0.2;  // a rescued creature before it shows itself
constexpr double kGrown = 1.3, kGrowing = 0.4, kShrinking = 0.3;
constexpr double kShowing = 0.8;  // until it leaves
constexpr double kUntilCounted = 1.4;
constexpr double kLeaving = 0.6, kSizeAtGoal = 0.6;
constexpr int kFlyerOrder = 45;
constexpr double kSide = 1, kDip = 0.2;  // where others leave the screen, and how low they swing

void ShowTakeOff(const Ball& ball) {
  Asset<Template> effect = GameSceneFactory::Instance()->flyexp;
  Object* shown = GamePrefabPool::Instance()->SpawnObject("game", effect, kTakeOffEffects);
  if (!shown) return;
  shown->SetParent(ball.object);
  shown->SetPosition(ball.object->Position());
  shown->SetActive(true);
  GamePrefabPool::Instance()->DespawnLater(kTakeOffEffectSeconds, "game", effect, shown, kTakeOffEffects);
}

// It looks to the nearer side of the screen, where it will leave.
double TurnToSide(Object& bubble) {
  if (bubble.Position().x < 0) return -kSide;
  bubble.SetLocalScale({-1, 1, 1});
  return kSide;
}

void FlyOff(Object& bubble, double side) {
  Vec3 from = bubble.Position();
  MoveAlong(&bubble, {{(from.x + side) / 2, from.y - kDip, 0}, {side, from.y, 0}}, kLeaving).SetEase(Ease::InQuad);
  Destroy(&bubble, kLeaving);
}

void CountRescue() {
  LevelData::AddTargetCount(1);
  if (MenuTargetManager* display = MenuTargetManager::Instance()) ++display->tempNum;
  CoroutineManager::StartDelayedCoroutine(kUntilCounted, [] {
    MenuTargetManager* display = MenuTargetManager::Instance();
    if (!display) return;
    display->tempNum = std::max(0, display->tempNum - 1);
    display->DragonIconBright();
  });
}

}  // namespace

// ----- freed

CubBallFly* Ball::CubBallFlyScript() {
  if (!cubBallFlyScript && IfCanFly() && !BallManager::instance()->IsCrowBall(*this)) {
    cubBallFlyScript = object->GetOrAdd<CubBallFly>();
  }
  return cubBallFlyScript.Get();
}

void Ball::PreFlyBall() {
  BallManager& manager = *BallManager::instance();
  if (manager.IsCrowBall(*this)) {
    bool leaves = beSilenced || GameEvent::State() == GameState::Playing ||
                  GameEvent::State() == GameState::EnergyBallFly || manager.ThisTurnCrowFlyCheckEnd ||
                  !GetCrowBallControler();
    return leaves ? FlyBallOut() : GetCrowBallControler()->ShowCrowFly();
  }
  mainscript::Instance()->turn.flyBalls.Add(this);
  CubBallFly& wings = *CubBallFlyScript();
  if (wings.isfly) return;
  wings.target = nullptr;
  wings.isfly = true;
  ShowTakeOff(*this);
  StartRoutine(Waitfly());
}

Routine Ball::Waitfly() {
  mainscript& level = *mainscript::Instance();
  OpenCloud();
  BreakIce();
  DestroyCloudCreator();
  level.BufferShoot(kOpeningBlock);
  co_await Seconds(kOpening);
  CubAni* creature = object->GetBelow<CubAni>();
  if (!creature) {
    destroy();  // a nest: its squirrel sets out
    co_return;
  }
  creature->ActiveManualControl(true);
  creature->Play("flyup", true);
  while (level.turn.isSeekAloneOrLevelMove) co_await NextFrame();
  if (level.climb.ismove) {
    while (level.climb.ismove) co_await NextFrame();
    level.BufferShoot(kAfterMoveBlock);
    co_await Seconds(kAfterMove);
  }
  StartFly();
}

void Ball::StartFly() {
  if (isFlyout) return;
  if (destroyed) return OnFlyBallEnd();
  CubBallFly& wings = *CubBallFlyScript();
  if (wings.flybegin && wings.target && wings.target->Busy()) return;
  std::vector<Ref<Ball>> all = BallInfoManager::BoardBalls();
  if (IsAttach(AttachmentTypes::Web)) DestroySpyder();
  if (all.empty()) return FlyBallStartFall();
  BallManager& specials = *BallManager::instance();
  if (std::ranges::count(specials.mirrorBalls, Ref<Ball>(this))) specials.ChangeMirrorBallColor(*this);
  wings.target = nullptr;
  wings.flybegin = false;

  std::vector<Ref<Ball>> same, other, hidden;
  chance.Shuffle(all);
  for (auto& ball : all) {
    if (ball.Get() == this) continue;
    bool isSame = ball->ItemKind && ItemKind && ball->ItemKind->color == ItemKind->color;
    (!ball->isLook ? hidden : isSame ? same : other).push_back(ball);
  }
  Square* cell = FindRandomCanOccupySquare(same);
  if (!cell && !other.empty()) {
    cell = FindRandomCanOccupySquare(other);
    if (!cell) cell = FindRandomCanOccupySquare(hidden);
  }
  Mechanics::EmptyCellOf(*this);
  selfSquare = nullptr;
  if (!cell) return FlyBallStartFall();
  targetsquare = cell;
  FlyUp();
  wings.BeginFly();
}

// Of several places the last one counts, one no lower than the lowest bubble before all others.
Square* Ball::FindRandomCanOccupySquare(const std::vector<Ref<Ball>>& balls) {
  mainscript& level = *mainscript::Instance();
  if (!level.lowestBall) level.GetLowestBallPosition();
  int lowestRow = level.lowestBall ? level.lowestBall->Row : 0;
  Square *upper = nullptr, *lower = nullptr;
  for (auto& ball : balls) {
    if (!Mechanics::Stands(ball) || !ball->square()) continue;
    for (auto& cell : creatorBall::Instance()->GetNearSquaresAround(*ball->square(), 1)) {
      if (!cell->CanOccupy()) continue;
      if (cell->row <= lowestRow) {
        upper = cell.Get();
        break;
      }
      lower = cell.Get();
    }
  }
  return upper || !level.IsTopInView() ? upper : lower;
}

void Ball::FlyUp() {
  targetsquare->istarget = targetsquare->isOccupied = true;
  CubBallFlyScript()->target = targetsquare;
}

void Ball::OnFlyBallEnd() {
  mainscript& level = *mainscript::Instance();
  level.turn.flyBalls.Remove(this);
  level.CheckTurnEnd();
}

// ----- the way to the cell

void CubBallFly::BeginFly() {
  flybegin = true;
  if (!target) return;
  double distance = (target->object->Position() - object->Position()).Length();
  mainscript::Instance()->BufferShoot(distance / speed);
}

// The object goes back to the pool and may be any other bubble next.
void CubBallFly::OnDisable() {
  if (!object->ActiveInHierarchy()) Stop();
}

void CubBallFly::Stop() {
  isfly = flybegin = false;
  if (target) target->istarget = target->isOccupied = false;
  target = nullptr;
}

void CubBallFly::Frame() {
  Ball* ball = object->Get<Ball>();
  if (!isfly || !ball) return;
  if (GameEvent::State() == GameState::WinProccess) {
    Stop();
    return ball->StartFall();
  }
  if (!flybegin) return;
  if (ball->destroyed) return Stop();
  if (!target) return;
  Vec3 place = target->object->Position();
  if (!ball->isLook) object->SetPosition(place);
  bool arrived = (place - object->Position()).Length() <= mainscript::Instance()->fTargetDistance;
  if (arrived && target->istarget) return Land(*ball);
  object->SetPosition(MoveToward(object->Position(), place, speed * Time::Delta()));
}

void CubBallFly::Land(Ball& ball) {
  Ref<Square> cell = target;
  Stop();
  cell->SetBusy(&ball);
  mainscript::Instance()->AddAlterBallsSquare(cell.Get());
  object->SetPosition(cell->object->Position());
  ball.startFallTime = {};
  ball.isfall = false;
  if (auto* creature = object->GetBelow<CubAni>()) creature->Settle();
  ball.ConnectNearBalls();
  if (!ball.nearBalls.empty()) {
    for (auto& near : std::vector(ball.nearBalls)) near->ConnectNearBalls();
    ball.OnFlyBallEnd();
  } else if (ball.IsCueBall() && cell->row == 0) {
    ball.destroy();
  } else {
    ball.PreFlyBall();
  }
}

// ----- leaving the screen

void Ball::FlyBallStartFall() {
  GameUtils::Log("FlyBallStartFall");
  StartRoutine(FlyToTarget());
}

Routine Ball::FlyToTarget() {
  if (isFlyout) co_return;  // it was hit when it had set out already
  if (CubBallFly* wings = CubBallFlyScript()) wings->Stop();
  mainscript& level = *mainscript::Instance();
  falling = isfall = isFlyout = true;
  level.turn.flyBalls.Add(this);
  Mechanics::EmptyCellOf(*this);
  Ref<CubAni> creature = object->GetBelow<CubAni>();
  if (creature) {
    creature->ActiveManualControl(true);
    if (creature->LeaveShell() && !destroyStarted) SetOnDestroyEffectPrefab();
  }
  bool isRescued = isTarget && LevelData::GetTarget() == TargetType::RescuePets;
  if (isRescued) co_await ComeOutRescued();
  double side = isRescued ? 0 : TurnToSide(*object);
  if (creature) {
    creature->StopAllRoutines();
    creature->Play("flyout", true);
  }
  object->SetParent(Random::Pick(level.fallBallContainTrans).Get());
  level.turn.fallingBalls.Remove(this);
  OnFlyBallEnd();
  if (isRescued) {
    co_await FlyToGoal();
  } else {
    co_await Seconds(kShowing);
    FlyOff(*object, side);
  }
}

Routine Ball::ComeOutRescued() {
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::GAME_DRAGON_RESCUE});
  BreakIce();
  co_await Seconds(kUnwrapping);
  CountRescue();
  for (BoxCollider* box : object->GetAll<BoxCollider>()) box->SetEnabled(false);
  SetDestroyed(true);
}

Routine Ball::FlyToGoal() {
  Vec3 size = object->LocalScale();
  for (Skeleton* figure : object->GetAllBelow<Skeleton>()) figure->sortingOrder = kFlyerOrder;
  Sequence().Append(ScaleTo(object, size * kGrown, kGrowing)).Append(ScaleTo(object, size, kShrinking));
  co_await Seconds(kShowing);
  for (Drawable* part : object->GetAllBelow<Drawable>()) part->sortingLayer = "UI Layer";
  ScaleTo(object, size * kSizeAtGoal, kLeaving).SetEase(Ease::InQuad);
  MenuTargetManager* display = MenuTargetManager::Instance();
  if (display && display->m_particle) {
    MoveTo(object, display->m_particle->Position(), kLeaving).SetEase(Ease::InQuad);
  }
  Destroy(object, kLeaving);
}

// It counts no more from now on, so that no turn need wait for it.
void Ball::FlyBallOut() {
  if (isFlyout) return;
  falling = isfall = isFlyout = true;
  Mechanics::EmptyCellOf(*this);
  DisableCollider();
  object->SetTag("Destroy");
  if (CrowBallControler* crow = GetCrowBallControler(); crow && crow->isSit) crow->ShowCrowFly();
  double side = TurnToSide(*object);
  object->SetParent(mainscript::Instance()->fallBallContainTrans[0].Get());
  FlyOff(*object, side);
}

// ----- nothing in the game calls these

void Ball::SetCubBallFlyScript(CubBallFly* script) { cubBallFlyScript = script; }

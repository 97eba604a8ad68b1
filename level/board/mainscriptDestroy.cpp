// Bubbles that go together: one after the other, all around a blast, along a line.
#include <algorithm>
#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/physics/Physics.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "foundation/data/GameUtils.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/around/GameComboManager.h"
#include "level/around/GameScoreSystem.h"
#include "level/around/Perfect.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/Layers.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

namespace {

constexpr size_t kMostSteps = 5;     // larger groups take no longer than so many
constexpr double kVineStep = 0.05;   // seconds between two vines
constexpr size_t kManyBubbles = 10;  // more earn a cheer, now and then
constexpr int kCheerDraw = 11, kCheerFrom = 6;
constexpr double kFireworksSeconds = 3;

constexpr double kBombWait = 0.2;  // between a bomb and what it takes along
constexpr double kLineReach = 10;
constexpr double kWaterStep = 0.02, kWashStep = 0.01;
constexpr double kPowerStep = 0.001;
constexpr double kLineEffectPause = 1;

constexpr double kEnergyWait = 0.8, kEnergyFlight = 0.5, kEnergyArrives = 0.4, kEnergyEffectSeconds = 1;
constexpr int kMostEnergyEffects = 5, kSpareEnergyEffects = 10;

using BallList = mainscript::BallList;

template <class T>
bool Contains(const std::vector<Ref<T>>& list, const Ref<T>& one) {
  return std::find(list.begin(), list.end(), one) != list.end();
}

// The vines around bubbles snap one after the other, all within a quarter of a second.
void BreakVines(const BallList& bubbles) {
  double step = kVineStep * std::min(1.0, double(kMostSteps) / std::max<size_t>(1, bubbles.size()));
  for (size_t k = 0; k < bubbles.size(); ++k) {
    CoroutineManager::StartDelayedCoroutine(k * step, [bubble = bubbles[k]] {
      if (bubble) BallExpend::PlayVineAttachmentKind(*bubble);
    });
  }
}

// The bubble itself first, then those that the line meets.
BallList BallsOnLine(Ball& ball, Vec2 from, Vec2 to) {
  BallList line{ball};
  for (const LineHit& hit : Physics::CastLine(from, to, Layers::Mask(Layers::kBall))) {
    Ref<Ball> met = hit.object->Get<Ball>();
    if (met && !Contains(line, met)) line.push_back(met);
  }
  return line;
}

Vec2 WayOf(Powerups arrow) {
  switch (arrow) {
    case Powerups::ARROW_LEFT:
      return {-1, 0};
    case Powerups::ARROW_TOPRIGHT:
      return {0.5, std::sqrt(0.75)};
    case Powerups::ARROW_TOPLEFT:
      return {-0.5, std::sqrt(0.75)};
    default:
      return {1, 0};
  }
}

}  // namespace

// ----- one after the other

RoutineHandle mainscript::destroyBallsArray(BallList targets, double speed, bool byPower, ItemKindRef color,
                                            Done done) {
  turn.isDestroying = true;
  return StartRoutine(DestroyCor(std::move(targets), speed, byPower, std::move(color), std::move(done)));
}

// Those of a list that can go now, each once. Vines protect their bubbles and are gone for it.
BallList mainscript::TakeTargets(const BallList& asked) {
  const LevelRules& rules = LevelRules::Now();
  BallList targets, vines;
  for (auto& ball : asked) {
    if (!ball || !rules.Reaches(*ball)) continue;
    if (BallExpend::IsHaveVine(*ball)) vines.push_back(ball);
    if (ball->destroyed || Contains(targets, ball) || Contains(totalTargetList, ball)) continue;
    if (BallExpend::IsBallAbsoluteUnBreakAble(*ball, false)) continue;
    targets.push_back(ball);
    if (!isChangingEliminate) totalTargetList.push_back(ball);
  }
  BreakVines(vines);
  return targets;
}

void mainscript::CheerForMany() {
  if (Random::Int(0, kCheerDraw) < kCheerFrom) return;
  if (Perfect* word = perfect ? perfect->Get<Perfect>() : nullptr) word->ShowEncourage();
  if (!celebrateFireworks || celebrateFireworks->Active()) return;
  celebrateFireworks->SetActive(true);
  StartRoutine(HideCelebrateFireworks());
}

Routine mainscript::DestroyCor(BallList asked, double speed, bool byPower, ItemKindRef color, Done done) {
  BallList targets = TakeTargets(asked);
  if (targets.empty()) {
    turn.isDestroying = false;
    if (done) done();
    co_return;
  }
  if (!color) color = DefineColor(targets);
  if (EnergySuppleUI && EnergySuppleUI->Active()) {
    StartRoutine(PlayRecycleballEff(targets[0]->object->Position(), kEnergyWait));
  }
  if (asked.size() > kManyBubbles) CheerForMany();

  double step = speed * std::min(1.0, double(kMostSteps) / targets.size());
  double due = Time::Now();
  for (size_t i = 0; i < targets.size(); ++i) {
    Ref<Ball> ball = targets[i];
    if (ball && !Contains(turn.destroyingBalls, ball)) turn.destroyingBalls.push_back(ball);
    if (!byPower) {
      if (i % 2 == 0) SoundBase::Instance()->PlaySound(AudioKind::BallDestroy);
      // Counted from the start, so that short steps don't grow to whole frames.
      due += step;
      if (due > Time::Now()) co_await Seconds(due - Time::Now());
    }
    if (!ball) continue;
    ball->scoreCombo = 1;
    Guarded("Ball.destroy", [&] { ball->destroy(byPower, {}, color); });
  }
  totalTargetList.clear();
  turn.isDestroying = false;
  if (done) done();
  GameScoreSystem::Instance()->FadePopupTexts();
}

// ----- blasts

void mainscript::DestroyAround(Ball& ball, int radius, Done done) {
  StartRoutine(DestroyAroundCor(ball, radius, std::move(done)));
}

bool mainscript::isContainsInTriggerBalls(const Ball& ball) {
  return Contains(turn.continueDestroyBomb, Ref<Ball>(const_cast<Ball&>(ball)));
}

Routine mainscript::DestroyAroundCor(Ref<Ball> ball, int radius, Done done) {
  Square* center = ball->square();
  std::vector<Ref<Square>> cells;
  if (center)
    cells = radius < 1 ? std::vector<Ref<Square>>{center} : creatorBall::Instance()->GetSquaresAround(*center, radius);
  BallList blast;
  bool chains = BallExpend::IsBallContinueExpodeAble(*ball);
  for (auto& cell : cells) {
    Ball* reached = cell->Busy();
    if (!reached) continue;
    blast.push_back(reached);
    bool explodes =
        chains && BallExpend::IsBallContinueExpodeAble(*reached) && !reached->IsAttach(AttachmentTypes::Vine);
    if (explodes && reached->Stands()) turn.AnnounceBomb(*reached);
  }
  if (BallExpend::IsBallExpodeAble(*ball)) {
    bool isOwnBlast = ball->executed;  // else the bomb's own follows from its end, and is counted there
    if (isOwnBlast) turn.AnnounceBomb(*ball);
    DestroyingBallListRemove(*ball);
    ball->destroy(true);
    co_await Seconds(kBombWait);
    if (isOwnBlast) turn.continueDestroyBombNum = std::max(0, turn.continueDestroyBombNum - 1);
  }
  destroyBallsArray(std::move(blast), 0, true, nullptr, std::move(done));
}

// ----- lines

BallList mainscript::GetLine(Ball& ball) {
  Vec2 middle = ball.object->Position();
  return BallsOnLine(ball, middle - Vec2{kLineReach, 0}, middle + Vec2{kLineReach, 0});
}

void mainscript::DestroyLine(Ball& ball, bool waterEffect, Done done) {
  if (waterEffect) {
    StartRoutine(LineEliminationEffectCor(ball, std::move(done)));
  } else {
    destroyBallsArray(GetLine(ball), kPowerStep, true, nullptr, std::move(done));
  }
  SoundBase::Instance()->PlayBlast(AudioKind::LineElimination);
}

// Water runs along the row to both sides, then washes its bubbles away.
Routine mainscript::LineEliminationEffectCor(Ref<Ball> ball, Done done) {
  Vec2 middle = ball->object->Position();
  auto cells = creatorBall::Instance()->GetLineSquare(ball->Row);
  std::stable_sort(cells.begin(), cells.end(), [&](const Ref<Square>& a, const Ref<Square>& b) {
    return Distance(a->object->Position(), middle) < Distance(b->object->Position(), middle);
  });
  std::vector<Ref<Object>> drops;
  for (size_t i = 0; i < cells.size(); ++i) {
    if (Ball* there = cells[i]->Busy()) there->disableBasicExplosion = true;
    drops.emplace_back(Instantiate(Assets::Load<Template>("Effects/Water"), cells[i]->object));
    if (i % 2 == 0) co_await Seconds(kWaterStep);
  }
  for (auto& cell : cells) {
    if (Ball* there = cell->Busy()) there->destroy(true, {{Powerups::WATER, Powerups::PROP_LINE}});
    co_await Seconds(kWashStep);
  }
  for (auto& drop : drops) Destroy(drop);
  if (done) done();
}

BallList mainscript::GetLinebyArrow(Ball& ball, Powerups extraLock) {
  Vec2 middle = ball.object->Position();
  Vec2 way = WayOf(extraLock == Powerups::NONE ? ball.powerUp : extraLock);
  BallList line = BallsOnLine(ball, middle, middle + way * kLineReach);
  std::erase_if(line, [&](const Ref<Ball>& met) { return met.Get() != &ball && !met->isLook; });
  return line;
}

void mainscript::DestroyArrow(Ball& ball, bool arrowEffect, Done done) {
  destroyBallsArray(GetLinebyArrow(ball), kPowerStep, arrowEffect, nullptr, std::move(done));
  SoundBase::Instance()->PlaySound(AudioKind::StraightShock);
}

Routine mainscript::FinishDestroy() {
  co_await Seconds(kLineEffectPause);
  hadActiviteEffect = false;
}

Routine mainscript::HideCelebrateFireworks() {
  co_await Seconds(kFireworksSeconds);
  celebrateFireworks->SetActive(false);
}

// ----- what pops earn for the energy lamp flies there

Routine mainscript::PlayRecycleballEff(Vec3 start, double wait) {
  co_await Seconds(wait);
  EnergySupple* lamp = EnergySupple::Instance();
  if (!lamp || !EnergySuppleUI) co_return;
  if (start == Vec3()) start = GameComboManager::Instance()->targetWorldPosition;  // where the last shot landed
  Object* camera = mainCamera->object;
  // Without one left in the pool the energy arrives unseen.
  if (Object* effect = GamePrefabPool::Instance()->SpawnObject("game", recycleBallEff, kMostEnergyEffects)) {
    effect->SetParent(camera);
    effect->SetPosition(start);
    MoveLocalTo(effect, camera->ToLocal(EnergySuppleUI->Position()), kEnergyFlight);
    GamePrefabPool::Instance()->DespawnLater(kEnergyEffectSeconds, "game", recycleBallEff, effect, kSpareEnergyEffects);
  }
  CoroutineManager::StartDelayedCoroutine(kEnergyArrives, [earned = std::exchange(lamp->temp, 0.f)] {
    if (EnergySupple* there = EnergySupple::Instance()) there->Apply(true, earned);
  });
}

// ----- nothing in the game calls these

void mainscript::DestroySingle(Object& bubble, double) {
  Ref<Ball> ball = bubble.Get<Ball>();
  if (ball && bubble.Tag() == "light") DestroyLine(*ball, false);
  if (ball) ball->destroy();
}

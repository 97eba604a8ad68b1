// The shot: from the launcher over the walls into its cell, and what it does when it has landed.
#include <algorithm>
#include <cmath>

#include "content/remote/ConfigManager.h"
#include "economy/PropsJson.h"
#include "engine/core/Str.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Template.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "foundation/data/GameUtils.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/around/GameComboManager.h"
#include "level/around/props/PropTipPanel.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/BallInfoManager.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/Layers.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/launcher/DrawLine.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelNotes.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kLaunchSpeed = 6;                  // units a second
constexpr double kSpeedUp = 1.02, kSlowDown = 0.9;  // per step
constexpr double kSlowDownBelow = 0.3;              // the target cell
constexpr double kStopBelow = 0.067, kStopBeside = 0.1;
constexpr double kWallTest = 0.06, kWallPlace = 0.067;  // inside the walls
constexpr double kPullFrom = 0.15;                      // how far away it snaps into its cell
constexpr double kBouncePad = 0.03;
constexpr double kCatchUp = 1.35;     // of its speed, at most, is seen
constexpr double kEscapeHeight = 10;  // above the board's top
constexpr double kClearRadius = 0.06;
constexpr double kHighestLost = 6.48, kLostSeconds = 0.1;  // where and when a shot without a cell ends

constexpr double kAfterLanding = 0.5;  // seconds until the caller hears of it
constexpr double kBeamSeconds = 2;
constexpr int kSpareBeams = 2;
constexpr int kBloomRadius = 11;
constexpr double kBloomForce = 6;

// A shot keeps its speed whatever the game's.
double StepSeconds() { return Time::kFixedStep / Time::Scale(); }

// Negative: the board's middle is 0, and the right wall as far away on the other side.
double LeftWall() { return mainscript::Instance()->leftBorder->Position().x; }

// The lower one is swallowed into first, then the one further left.
Ball* ChooseBlackHole(const std::vector<Ref<Ball>>& near) {
  Ball* chosen = nullptr;
  for (auto& ball : near) {
    if (!ball || !BallExpend::SwallowsShots(*ball)) continue;
    if (!chosen || ball->Row > chosen->Row || (ball->Row == chosen->Row && ball->Col < chosen->Col)) {
      chosen = ball.Get();
    }
  }
  return chosen;
}

// Turns a shot round that meets a side wall within this step. It goes on from where the ideal path from the launcher
// meets the wall.
bool BounceOffWall(Ball& shot, Vec3 step) {
  double left = LeftWall(), x = shot.flyBallNextPos.x;
  bool hitsLeft = step.x < 0 && x < left + kWallTest - step.x;
  bool hitsRight = step.x > 0 && x > -left - kWallTest - step.x;
  if (!hitsLeft && !hitsRight) return false;
  bool isFirst = shot.targetY == 0;
  double run = std::abs(left) * (isFirst ? 1 : 2) + kBouncePad;
  double fromUp = std::atan2(std::abs(shot.currentSpeed.x), shot.currentSpeed.y);
  const Square& launcher = *mainscript::Instance()->launcher->boxCatapultSquare;
  shot.targetY = (isFirst ? launcher.object->Position().y : shot.targetY) + run / std::tan(fromUp);
  shot.flyBallNextPos = {hitsLeft ? left + kWallPlace : -left - kWallPlace, shot.targetY, 0};
  shot.currentSpeed = {-shot.currentSpeed.x, shot.currentSpeed.y, 0};
  return true;
}

// The shot has just broken the last bubbles. It goes with them, or it would be the only one on the board that it has
// cleared. LastBalls is some frames old.
bool HasTakenTheLast() {
  auto isLeft = [](const Object* one) {
    const Ball* ball = one->Get<Ball>();
    return ball && ball->Stands();
  };
  return mainscript::Instance()->LastBalls > 0 &&
         std::ranges::none_of(BallManager::instance()->NecessaryBallsParent()->Children(), isLeft);
}

bool HasOwnEffect(const Ref<Ball>& ball) {
  if (!ball) return false;
  if (ball->powerUp == Powerups::BLACK_HOLE) return ball->isUnbreakable;
  return ball->powerUp != Powerups::NONE || ball->IsType(ItemTypes::Breakable);
}

}  // namespace

void Ball::StartBall(Vec3 aim, bool loseMove) {
  mainscript& level = *mainscript::Instance();
  GameComboManager::Instance()->targetWorldPosition = aim;
  if (!GameEvent::IsBeingWon()) GameEvent::Instance()->SetGameStatus(GameState::LaunchBallFly);
  TurnbackClockManager* undo = TurnbackClockManager::Instance();
  if (undo && undo->IsUnlocked() && !GameEvent::IsBeingWon()) undo->StoreCurrentLevelData();
  EnergySupple::Instance()->ShowTipsImg(false);
  if (isPropBall()) {
    PropsJson::ForgetReadyProp();
    if (PropTipPanel* tip = PropTipPanel::Instance()) tip->MoveTipPanel(false, false);
  }
  HideShootCircleGo();
  level.SetNewBall(object);
  if (loseMove) LevelData::SetLimitAmount(LevelData::LimitAmount() - 1);
  if (LevelNotes::unusedPrice.HasKey()) {
    Preferences::Together atOnce;  // or a kill would bring back what he has used
    LevelNotes::unusedPrice.RemoveKey();
  }
  NotSorting = false;
  setTarget = true;
  bool isStraight = powerUp == Powerups::PROP_STRAIGHT_SHOCK;
  SoundBase::Instance()->PlaySound(isStraight ? AudioKind::StraightShock : AudioKind::ShootLiminate);
  if (isStraight) {
    ShowStraightShotEffect();
    if (Object* first = object->Child(0)) first->SetActive(false);
  }
  KillTweens(object);
  Vec3 start = level.launcher->GetLaunchStartPosition();
  object->SetPosition(start);
  object->SetLocalScale(1);
  flyBallCurrentPos = flyBallNextPos = start;
  SetSquare(nullptr);  // it has left the launcher's cell
  currentSpeed = Vec2(aim - start).Normalized() * kLaunchSpeed;
  EnergySupple::Instance()->eliminatiedBallColor = ItemColor::random;
}

void Ball::FixedStep() {
  if (GameEvent::State() == GameState::GameOver) return;
  if (stopedBall) {
    object->SetPosition(meshPos);
    stopedBall = false;
    if (newBall) {
      object->layer = Layers::kBall;
      SetEnabled(false);
    }
  }
  if (setTarget) BallFly();
}

// Frames fall between the steps: it is seen on its way to the next one. A bounce leaps a little way up the wall, which
// is spread over some frames.
void Ball::Frame() {
  if (!setTarget) return;
  Vec3 place = flyBallNextPos + currentSpeed * StepSeconds() * Time::StepPart();
  double wall = std::abs(LeftWall()) - kWallPlace;
  place.x = std::clamp(place.x, -wall, wall);
  double most = currentSpeed.Length() * kCatchUp * Time::Delta() / Time::Scale();
  object->SetPosition(MoveToward(object->Position(), place, most));
}

void Ball::BallFly() {
  mainscript& level = *mainscript::Instance();
  GameState state = GameEvent::State();
  if (state != GameState::LaunchBallFly && !GameEvent::IsBeingWon())
    GameUtils::LogError(Str("game status not LaunchBallFly:", ToName(state)));
  Square* cell = level.aim.finalmesh();
  if (!cell) {
    if (state == GameState::WinProccess) return;
    if (!level.aim.lockedFinalMesh) return destroy();
    return level.aim.SetFinalmesh(level.aim.lockedFinalMesh.Get());
  }
  Vec3 target = cell->object->Position(), place = flyBallNextPos;
  flyBallPrePos = flyBallCurrentPos;
  flyBallCurrentPos = place;
  if (place.y > level.topGo->Position().y + kEscapeHeight) {
    destroy();
    return GameEvent::Instance()->SetGameStatus(GameState::Playing);
  }
  if (!CheckClearBallTouch(place)) return;

  Vec3 step = currentSpeed * StepSeconds();
  bool arrived = place.y >= target.y - kStopBelow - step.y;
  bool passes = std::abs(place.x - target.x) <= std::abs(step.x) && place.y >= target.y - kStopBeside - step.y;
  if (arrived || passes) {
    if (!CheckClearBallTouch((target + place) / 2)) return;
    currentSpeed = {};
    if (Ball* there = cell->Busy()) there->destroy();
    StopBall(cell->object);
    targetY = 0;
    return;
  }

  preSpeed = currentSpeed;
  if (BounceOffWall(*this, step)) return;
  currentSpeed = currentSpeed * (place.y < target.y - kSlowDownBelow ? kSpeedUp : kSlowDown);
  flyBallNextPos = place + currentSpeed * StepSeconds();
}

// ----- clear bubbles break as the shot flies through them

bool Ball::CheckClearBallTouch(Vec3 point) {
  if (!BallManager::instance()->hasClear) return true;
  auto under = creatorBall::Instance()->WorldPositionToSquare(point, kClearRadius);
  for (auto& cell : under) {
    if (!BallExpend::IsBreakableClear(cell->Busy())) continue;
    SoundBase::Instance()->PlayComboSound();
    cell->Busy()->destroy();
  }
  CheckFlyBallMissRow(under);
  if (!HasTakenTheLast()) return true;
  destroy();
  GameEvent::Instance()->SetGameStatus(GameState::Playing);
  return false;
}

// A fast shot may cross a whole row between two steps.
void Ball::CheckFlyBallMissRow(const std::vector<Ref<Square>>& under) {
  if (under.empty()) return;
  auto [first, last] = std::minmax_element(under.begin(), under.end(),
                                           [](const Ref<Square>& a, const Ref<Square>& b) { return a->row < b->row; });
  bool flewBefore = flyPassRow != -1 && flyBallPrePos.x != 10000;
  if (flewBefore && flyPassRow - (*last)->row > 1) {
    Vec3 probe = (flyBallPrePos + flyBallCurrentPos) / 2;
    bool bounced = preSpeed.x * currentSpeed.x < 0;
    if (bounced) probe = {(LeftWall() + kWallTest) * (preSpeed.x > 0 ? -1 : 1), probe.y, 0};
    auto missed = creatorBall::Instance()->WorldPositionToSquare(probe, kClearRadius, flyPassRow - 1);
    if (!missed.empty()) GameUtils::Log(Str("fix pass row:", missed.front()->row), GameUtils::Color::red);
    for (auto& cell : missed) {
      if (BallExpend::IsBreakableClear(cell->Busy())) cell->Busy()->destroy();
    }
  }
  flyPassRow = (*first)->row;
}

// ----- landing

void Ball::StopBall(Object* reference) {
  mainscript& level = *mainscript::Instance();
  if (!GameEvent::IsBeingWon()) GameEvent::Instance()->SetGameStatus(GameState::BlockedGame);
  level.shot.latestLaunchedBall = this;
  DrawLine::Instance()->isShooted = false;
  if (Square* cell = level.aim.finalmesh()) creatorBall::Instance()->EnableGridCollidersAroundSquare(*cell);
  setTarget = false;
  findMesh = true;
  if (BallSpr()) BallSpr()->sortingOrder = 1;
  StartRoutine(PullToMesh(reference, {}));
}

Square* Ball::FindBox(Vec3 point) {
  Square* cell = creatorBall::Instance()->NearestEmptySquare(point, mainscript::Instance()->fNearBallCircle);
  if (!cell) GameUtils::Log("can't find box");
  return cell;
}

Routine Ball::PullToMesh(Ref<Object> reference, Done done) {
  object->SetParent(BallManager::instance()->NecessaryBallsParent());
  co_await FlyNearCell();
  Ref<Square> cell = TakeCell(reference.Get());
  if (cell) {
    stopedBall = true;
    co_await NextFixedStep();
    mainscript::Instance()->ConnectNearBallsInRadius(*this, 1);
    PushAround(*cell);
  }
  AfterStopBall();
  co_await Seconds(kAfterLanding);
  if (done) done();
}

// A flat shot stops far beside its cell: it flies on until it is near.
Routine Ball::FlyNearCell() {
  Ref<Square> cell = mainscript::Instance()->aim.finalmesh();
  auto isFar = [&] { return cell && Distance(object->Position(), cell->object->Position()) > kPullFrom; };
  if (!isFar()) co_await NextFixedStep();
  while (isFar()) {
    double step = kLaunchSpeed * Time::Delta() / Time::Scale();
    object->SetPosition(MoveToward(object->Position(), cell->object->Position(), step));
    co_await NextFrame();
  }
}

// Null when there is none for it.
Square* Ball::TakeCell(Object* reference) {
  Square* cell = mainscript::Instance()->aim.finalmesh();
  Vec3 local = object->LocalPosition();
  if (!cell && local.y > kHighestLost) {
    object->SetLocalPosition({local.x, kHighestLost, local.z});
    Destroy(object, kLostSeconds);
    SetOnDestroyEffectPrefab();
    return nullptr;
  }
  if (!cell && reference) {
    cell = reference->Get<Square>();
    if (cell && BallManager::instance()->hasClear && cell->Busy()) cell->Busy()->destroy();
  }
  if (!cell) return nullptr;
  meshPos = cell->object->Position();
  object->SetPosition(meshPos);
  cell->SetBusy(this);
  SetSquare(cell);
  findMesh = false;
  return cell;
}

void Ball::PushAround(Square& cell) {
  bool bloom = powerUp == Powerups::ENERGY &&
               ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_Use_Bloom_EnergyEffect);
  if (bloom) {
    PlayHitAnim(&cell, kBloomRadius, kBloomForce);
  } else {
    PlayHitAnim(&cell, std::make_shared<WobbleTable>());
  }
}

void Ball::AfterStopBall() {
  mainscript& level = *mainscript::Instance();
  GameComboManager::Instance()->ComboStateReset();
  level.shot.IspowerupAround = std::any_of(nearBalls.begin(), nearBalls.end(), HasOwnEffect);
  bool simple = IsType(ItemTypes::Simple);
  Ball* blackHole = ChooseBlackHole(nearBalls);
  if (simple && blackHole) {
    if (!level.shot.IspowerupAround) GameComboManager::Instance()->TryCombo({}, true);
    BallManager::instance()->BlackHoleSuck(*blackHole, *this);
    level.SettleBoard();
  } else {
    DestroyMatchColors();
    ExecutPowerupsAround([] {});
  }
  BallManager::instance()->shotLanded.Raise(*this);
  if (simple) CheckNearBreakable();
  newBall = false;
}

// ----- the beam of a straight shot

void Ball::ShowStraightShotEffect() {
  Asset<Template> beam = GameSceneFactory::Instance()->StraightShotEffect;
  Object* effect = GamePrefabPool::Instance()->SpawnObject("game", beam);
  if (!effect) return;
  Vec2 start = mainscript::Instance()->launcher->GetLaunchStartPosition();
  Vec2 way = DrawLine::waypoints->back() - start;
  effect->SetPosition(start);
  effect->SetAngle(std::atan2(-way.x, way.y) * 180 / kPi);
  GameUtils::Log(Str("The Angle:", effect->Angle()));
  GamePrefabPool::Instance()->DespawnLater(kBeamSeconds, "game", beam, effect, kSpareBeams);
}

// ----- nothing in the game calls these

void Ball::TryToStopBall(Object& hit, int row, int column, bool isBubble) {
  mainscript& level = *mainscript::Instance();
  if (!level.aim.finalmesh()) {
    Square* cell = level.aim.BeforeTimefinalmesh.Get();
    if (!cell && isBubble) cell = BallInfoManager::Instance()->GetRandomNearEmptySquare(*hit.Get<Ball>());
    if (!cell) return;
    level.aim.SetFinalmesh(cell);
  }
  Square& target = *level.aim.finalmesh();
  bool isNear = creatorBall::Instance()->IsSquareNearByTarget(row, column, target.row, target.col, 1);
  if (!isNear && powerUp != Powerups::PROP_STRAIGHT_SHOCK) return;
  if (Ball* there = target.Busy()) {
    there->destroy();
    if (HasTakenTheLast()) destroy();
  }
  StopBall(&hit);
}

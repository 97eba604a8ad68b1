#include "level/launcher/BubbleLauncher.h"

#include <algorithm>
#include <cmath>

#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/time/FastForward.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/UIRect.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/around/Background.h"
#include "level/around/EnergySupple.h"
#include "level/around/VidirAimControl.h"
#include "level/around/lessons/ReflectionGuide.h"
#include "level/around/undo/TurnbackTips.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/launcher/DrawLine.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/guide/Guide.h"

namespace {

constexpr double kLongestBuffer = 5;  // seconds without input
constexpr double kLockRepair = 2;     // seconds after which a queue that still moves is taken for stuck
constexpr double kDeadSquare = 1.9;   // half its side, per unit that the launcher stands above the swap button
constexpr double kLightDelay = 1.1, kLightFade = 0.4;
constexpr double kUnlockDelay = 1;
constexpr double kHiddenHeight = -200, kHideSeconds = 0.2;  // in the design's pixels
bool Setting(RemoteConfigType type) { return ConfigManager::Instance().GetValue_bool(type); }

// A finger may slip onto a button and still shoot; a panel that has come over it also covers the screen's middle.
bool IsUnderPanel() { return Input::IsOverUI() && !Pointers::At(Vec2(Screen::Width(), Screen::Height()) / 2).empty(); }

bool IsOnTopBar() {
  Object& bar = *MenuManager::Instance()->MenuTarget->Find("Top");
  return UIRect::Of(&bar)->ContainsWorld(Canvas::Above(&bar)->DrawnBy()->FromScreen(Input::PointerPosition()));
}

}  // namespace

void BubbleLauncher::OnStart() {
  mainscript* level = mainscript::Instance();
  if (level) level->preFlyingUIEventHandle.Add(this, [this] { HideShooterUI(); });
}

void BubbleLauncher::Frame() {
  if (MenuManager::IsPauseOpen()) TakeNoTap();  // a second tap on its X doesn't shoot
  GameState state = GameEvent::State();
  if (state == GameState::Loading || state == GameState::PrePlayBanner) return;
  if (canShootcountDown > 0) {
    canShootcountDown -= Time::Delta();
    return;
  }
  CheckInput();
  SquaresRefill();
}

// ----- the finger

// True in the frame in which a finger that was on the board goes up.
bool BubbleLauncher::TouchStateRenew() {
  ReflectionGuide* guide = ReflectionGuide::Instance();
  if (guide && guide->IsGuiding) {
    if (guide->IsTouch) guide->IsGuiding = false;
    return false;
  }
  if (Input::PointerHeld()) {
    if (Input::IsOverUI() || FastForward::isOn) return false;
    Guide* lesson = Guide::Instance();
    bool isNew = !std::exchange(touchBegin, true);
    if (isNew && ((lesson && lesson->TakesTouches()) || IsOnTopBar())) TakeNoTap();
    return false;
  }
  bool wasOnBoard = std::exchange(touchBegin, false);
  return wasOnBoard && Input::PointerReleased();
}

void BubbleLauncher::CheckInput() {
  mainscript& level = *mainscript::Instance();
  Ball* ball = GetShootBall();
  Object* toClear = BallManager::instance()->NecessaryBallsParent();
  if (!ball || !toClear || toClear->ChildCount() == 0) {
    touchBegin = false;
    return;
  }
  if (!TouchStateRenew()) return;

  ball->newBall = true;
  bool lastFlies = level.shot.newBall2 && level.shot.newBall2->ActiveInHierarchy();
  bool mayShoot = GameEvent::State() == GameState::Playing || GameEvent::State() == GameState::WaitForTarget2;
  bool outOfMoves = LevelData::LimitAmount() <= 0 && ball->powerUp == Powerups::NONE;
  bool wasTap = Time::RealNow() < shootsFrom;
  if (lastFlies || !mayShoot || outOfMoves || wasTap || IsUnderPanel()) return level.aim.SetFinalmesh(nullptr);
  if (!level.aim.finalmesh()) return;
  if (Square::waitForAnim) {
    fix = StartRoutine(FixSuqareBlock(kLockRepair));
    return;
  }
  level.aim.lockedFinalMesh = level.aim.finalmesh();
  Vec2 aim = level.GetMouseWorldPos();
  if (!IfCanShoot(aim)) return level.aim.SetFinalmesh(nullptr);
  // The finger may have moved since the line was drawn.
  Shoot(IfCanShoot(level.aim.lastMousePos) ? Vec2(level.aim.lastMousePos) : aim);
}

bool BubbleLauncher::IfCanShoot(Vec2 aim) {
  Vec2 start = GetLaunchStartPosition();
  if (Setting(RemoteConfigType::IF_SHOOT_RANGE_LIMIT)) {
    if (BallManager::instance()->isGettingPower && !isUsingProp) return false;
    Vec2 swap = changeBubbleColliderPos->Position();
    double half = (start.y - swap.y) * kDeadSquare;
    if (aim.y < swap.y + half && std::abs(aim.x - swap.x) < half) return false;
  }
  Vec2 way = aim - start;
  return way.y > 0 && way.y > mainscript::Instance()->lowerLineTanAngle * std::abs(way.x);
}

bool BubbleLauncher::IfShootBalSpecial() {
  Ball* ball = GetShootBall();
  return ball && ball->powerUp != Powerups::NONE && ball->ItemKind->powerUp != Powerups::ENERGY;
}

void BubbleLauncher::TakeNoTap() { shootsFrom = Time::RealNow() + Input::kDoubleTap; }

void BubbleLauncher::SetShootBuffer(double seconds) {
  canShootcountDown = std::max(canShootcountDown, std::clamp(seconds, 0.0, kLongestBuffer));
}

// ----- the shot

void BubbleLauncher::Shoot(Vec2 aim) {
  mainscript& level = *mainscript::Instance();
  Ball& ball = *GetShootBall();
  bool isEnergy = ball.powerUp == Powerups::ENERGY;
  level.HideShootGuide();
  DrawLine::Instance()->isShooted = true;
  if (isEnergy && Setting(RemoteConfigType::IF_ENERGY_BALL_CREATE_ENERGY)) EnergySupple::Instance()->Reset();
  if (level.vidirControl) level.vidirControl->PlayCharacterShoot(isEnergy);
  if (IfShootBalSpecial()) {
    CoroutineManager::StartDelayedCoroutine(kLightDelay, [background = level.background] {
      if (background) background->SetBlackBackground(false, kLightFade, Ease::InCubic);
    });
  }
  if (level.aim.HasSlipped() && !ball.isPropBall()) {
    level.aim.SetFinalmesh(level.aim.BeforeTimefinalmesh.Get());
    level.aim.lockedFinalMesh = level.aim.finalmesh();
    BallManager::instance()->AimAndChangeSpecialBall();
    aim = level.aim.BeforeTimeLastMousePos;
  }
  ball.StartBall(aim);
  BallManager::instance()->isOnGetPower = BallManager::instance()->isGettingPower = false;
  ball.object->SetActive(true);
  hasShoot = true;
  fix.Stop();
  Time::SetScale(GameEvent::GetSpeedUp());
  level.HideEnergyTips();
  if (TurnbackTips* tips = TurnbackTips::Instance()) tips->StopHand();
  level.shot.RememberColor(ball.ItemKind->color);
  GetShootSquare()->SetBusy(nullptr);
  if (ball.isPropBall()) AfterProp();
}

void BubbleLauncher::AfterProp() {
  PrepareShootBall();
  GameEvent::NewTurnAction = [] {
    if (mainscript* level = mainscript::Instance()) level->ReSetShootBallsColor();
  };
  CoroutineManager::StartDelayedCoroutine(kUnlockDelay, [self = Ref<BubbleLauncher>(this)] {
    if (self && !self->isUsingProp) self->SetLockState(false);
  });
}

Routine BubbleLauncher::FixSuqareBlock(double waitTime) {
  co_await Seconds(waitTime);
  if (!Square::waitForAnim) co_return;
  FirebaseRecordManager::RecordDataByEvent(
      "ForcePassStack_SquareWait",
      {"LevelNum", mainscript::Instance()->currentLevel, "GameState", ToName(GameEvent::State())});
  Square::waitForAnim = false;
}

// ----- props

bool BubbleLauncher::IsPropActive() { return propSquare->Busy(); }

bool BubbleLauncher::IsSkillProp(Ball* ball) {
  if (ball) return ball->isPropBall();
  if (Ball* left = propSquare->Busy()) Destroy(left->object);
  return false;
}

void BubbleLauncher::CancelProp() {
  Ball* prop = GetShootBall();
  if (!IsSkillProp(prop)) return;
  LevelData::SetLimitAmount(LevelData::LimitAmount() - 1);
  Destroy(prop->object);
  PrepareShootBall();
  SetLockState(false);
  BackgroundAdjust();
  mainscript::Instance()->CheckFail();
}

void BubbleLauncher::HideShooterUI() {
  MoveLocalYTo(object, kHiddenHeight, kHideSeconds);
  ScaleTo(object, 0, kHideSeconds);
}

// ----- queries

Square* BubbleLauncher::GetShootSquare() { return isUsingProp ? propSquare.Get() : boxCatapultSquare.Get(); }

Ball* BubbleLauncher::GetShootBall() {
  Square* cell = GetShootSquare();
  return cell ? cell->Busy() : nullptr;
}

Vec3 BubbleLauncher::GetLaunchStartPosition() { return GetShootSquare()->object->Position(); }

ItemColor BubbleLauncher::GetLaunchBallColor() {
  Ball* ball = GetShootBall();
  return ball && ball->ItemKind ? ball->ItemKind->color : ItemColor::None;
}

void BubbleLauncher::CheckActiveShootCircle() {
  Ball* ball = GetShootBall();
  if (ball && GameEvent::State() != GameState::WinProccess && !IsEnergy(GetShootSquare())) ball->ShowShootCircleGo();
}

bool BubbleLauncher::IfEnergyBallCanUse() {
  auto isPlain = [](const Ref<Square>& cell) { return !cell->Busy() || cell->Busy()->powerUp == Powerups::NONE; };
  return isPlain(boxCatapultSquare) && isPlain(boxSecondSquare);
}

bool BubbleLauncher::IfHavePowerBallWaitShoot() {
  auto hasPower = [](const Ref<Square>& cell) {
    Ball* ball = cell->Busy();
    return ball && ball->ItemKind && ball->ItemKind->powerUp != Powerups::NONE;
  };
  return hasPower(boxCatapultSquare) || hasPower(boxSecondSquare) || hasPower(boxFirstSquare);
}

bool BubbleLauncher::IfEnergyBallExist() {
  return IsEnergy(boxCatapultSquare.Get()) || IsEnergy(boxSecondSquare.Get()) || IsEnergy(boxFirstSquare.Get());
}

bool BubbleLauncher::IsEnergy(Square* cell) {
  Ball* ball = cell ? cell->Busy() : nullptr;
  return ball && ball->ItemKind && ball->ItemKind->powerUp == Powerups::ENERGY;
}

// ----- nothing in the game calls these

bool BubbleLauncher::IfNormalBall() {
  Ball* ball = boxCatapultSquare->Busy();
  return ball && ball->powerUp == Powerups::NONE;
}

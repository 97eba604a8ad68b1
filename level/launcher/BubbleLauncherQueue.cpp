// The bubbles that wait: how they move up, change places and step aside.
#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "engine/time/Tween.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/Background.h"
#include "level/around/EnergySupple.h"
#include "level/around/VidirAimControl.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr Vec3 kFullScale{1, 1, 1};
constexpr double kDarkFade = 0.2;
constexpr double kGrowSeconds = 0.25;  // of a new bubble
constexpr double kSecondLook = 0.5;    // seconds between the two searches for loose bubbles
// Of the level's entrance, in seconds.
constexpr double kFirstArrives = 1.95, kFirstGrows = 0.3, kNextArrives = 2.15, kNextGrows = 0.4;

ItemColor ColorOf(const Square& cell) {
  return cell.Busy() && cell.Busy()->ItemKind ? cell.Busy()->ItemKind->color : ItemColor::None;
}

void Trim(Square& cell) {
  if (Ball* ball = cell.Busy()) ball->destroy();
  cell.SetBusy(nullptr);
}

// The board follows, or the rest might hang out of sight.
bool DropWhatThePassMissed() {
  mainscript& level = *mainscript::Instance();
  if (!level.FallBalls()) return false;
  if (GameEvent::State() == GameState::Playing) level.MoveLevelDown(true, false);
  return true;
}

}  // namespace

// The bubble of one cell goes to another, in a curve.
void BubbleLauncher::Pass(Square& from, Square& to, Object& over, Vec3 scale) {
  Ball* ball = from.Busy();
  ball->bounceTo(to.object->Position(), over.Position(), scale);
  to.SetBusy(ball);
  from.SetBusy(nullptr);
}

// A colour that has left the board gives way to another, if possible not that of the other cell.
void BubbleLauncher::Recolor(Square& cell, Square& avoided) {
  if (Ball* ball = cell.Busy()) mainscript::Instance()->SetColorsForNewBall(*ball, ColorOf(avoided), true);
}

Ball* BubbleLauncher::MakeBall(Square& cell, Vec3 scale) {
  mainscript& level = *mainscript::Instance();
  Ball* ball = level.createFirstBall(cell.object->Position(), {});
  ++level.createNum;
  // Without a delay: it may move up in the next frame, and of two changes of its size the one that starts later holds.
  ScaleTo(ball->object, scale, kGrowSeconds).SetEase(Ease::OutBack);
  cell.SetBusy(ball);
  return ball;
}

// ----- refilling

void BubbleLauncher::SquaresRefill() {
  GameState state = GameEvent::State();
  bool isWon = state == GameState::WinProccess;
  if (state != GameState::Playing && !isWon) return;
  if (Square::waitForAnim || InitScript::isGameToMap || isUsingProp) return;
  if (!isWon && BallManager::instance()->isGettingPower) return;              // the prop comes first
  if (!isWon && mainscript::Instance()->turn.isSeekAloneOrLevelMove) return;  // its colours are yet to be seen
  EnergySupple* lamp = EnergySupple::Instance();
  if (!isWon && lamp && lamp->energyPercent >= 100) return;  // its bubble takes the place
  bool moved = MoveUp();
  moved |= FillNext();
  FillThird();
  if (moved) StartRoutine(CheckSeekAloneNeed());
}

bool BubbleLauncher::MoveUp() {
  if (boxCatapultSquare->Busy() || !boxSecondSquare->Busy()) return false;
  Recolor(*boxSecondSquare, *boxFirstSquare);
  Pass(*boxSecondSquare, *boxCatapultSquare, *secondCatapultPos, kFullScale);
  BackgroundAdjust();
  if (BallManager::instance()->hasShield) BallManager::instance()->CloseAllShieldBall(false);
  return true;
}

bool BubbleLauncher::FillNext() {
  if (boxSecondSquare->Busy()) return false;
  if (boxFirstSquare->Busy()) {
    Pass(*boxFirstSquare, *boxSecondSquare, *firstSecondPos, boxSecondScale);
    Recolor(*boxSecondSquare, *boxCatapultSquare);
    return true;
  }
  EnergySupple* lamp = EnergySupple::Instance();
  float moves = LevelData::LimitAmount();
  bool isLast = moves == 1 && !boxCatapultSquare->Busy() && !(lamp && lamp->isEnergyBallFly);
  if (moves <= 1 && !isLast) return false;
  MakeBall(*boxSecondSquare, boxSecondScale);
  return true;
}

// Only while an energy bubble takes one of the two places before it.
void BubbleLauncher::FillThird() {
  if (boxFirstSquare->Busy() || LevelData::LimitAmount() <= 2 || !boxCatapultSquare->Busy()) return;
  if (IsEnergy(boxCatapultSquare.Get()) || IsEnergy(boxSecondSquare.Get())) MakeBall(*boxFirstSquare, boxFirstScale);
}

Routine BubbleLauncher::CheckSeekAloneNeed() {
  bool fellAtOnce = DropWhatThePassMissed();
  co_await Seconds(kSecondLook);
  bool fellLater = DropWhatThePassMissed();
  if (fellAtOnce || fellLater) {
    FirebaseRecordManager::RecordDataByEvent(fellAtOnce ? "FallBallRestore_1" : "FallBallRestore_2",
                                             {"LevelNum", mainscript::Instance()->currentLevel});
  }
}

// ----- changing places

void BubbleLauncher::ChangeBoost() {
  mainscript& level = *mainscript::Instance();
  Ref<Ball> current = boxCatapultSquare->Busy(), next = boxSecondSquare->Busy(), third = boxFirstSquare->Busy();
  if (!next || !current || Square::waitForAnim || isLocked || level.view.isCameraMoving) return;
  if (GameEvent::State() != GameState::Playing) return;
  Square::waitForAnim = true;
  SoundBase::Instance()->PlaySound(AudioKind::ExchangeBall);
  current->HideShootCircleGo();
  next->bounceTo(boxCatapultSquare->object->Position(), secondCatapultPos->Position(), kFullScale);
  if (third) {
    third->bounceTo(boxSecondSquare->object->Position(), firstSecondPos->Position(), boxSecondScale);
    current->bounceTo(boxFirstSquare->object->Position(), catapultFirstPos->Position(), boxFirstScale);
    boxSecondSquare->SetBusy(third.Get());
    boxFirstSquare->SetBusy(current.Get());
  } else {
    current->bounceTo(boxSecondSquare->object->Position(), catapultSecondPos->Position(), boxSecondScale);
    boxSecondSquare->SetBusy(current.Get());
  }
  boxCatapultSquare->SetBusy(next.Get());
  if (level.vidirControl) level.vidirControl->PlayCharacterChangeBubble(next->powerUp == Powerups::ENERGY);
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->AddChangeBallCount(1);  // who finds no use for either
  BackgroundAdjust();
}

void BubbleLauncher::BallFallback() {
  if (boxSecondSquare->Busy()) Pass(*boxSecondSquare, *boxFirstSquare, *firstSecondPos, boxFirstScale);
  if (!boxCatapultSquare->Busy()) return;
  boxCatapultSquare->Busy()->HideShootCircleGo();
  Pass(*boxCatapultSquare, *boxSecondSquare, *secondCatapultPos, boxSecondScale);
}

void BubbleLauncher::AfterEnergyBallFly() {
  if (LevelData::LimitAmount() > 1 && !boxFirstSquare->Busy()) MakeBall(*boxFirstSquare, boxFirstScale);
}

void BubbleLauncher::RefixedShootBallPos() {
  for (auto& cell : {boxCatapultSquare, boxSecondSquare, boxFirstSquare}) {
    if (Ball* ball = cell->Busy()) ball->object->SetPosition(cell->object->Position());
  }
}

// ----- stepping aside for a prop

void BubbleLauncher::BackgroundAdjust() {
  bool special = false;
  if (Ball* ball = GetShootBall()) {
    special = IfShootBalSpecial();
    SetLockState(special && ball->powerUp != Powerups::ENERGY);
  }
  if (Background* background = mainscript::Instance()->background.Get()) {
    background->SetBlackBackground(special && GameEvent::State() != GameState::WinProccess, kDarkFade, Ease::Linear);
  }
}

void BubbleLauncher::SetLockState(bool locked) {
  isLocked = locked;
  for (auto& cell : {boxFirstSquare, boxSecondSquare, boxCatapultSquare}) {
    if (Ball* ball = cell->Busy()) ball->object->SetActive(!locked);
  }
  changeBubbleColliderPos->SetActive(!locked);
  if (!locked) ReChangeMirrorBall();
}

void BubbleLauncher::ReChangeMirrorBall() {
  BallManager& manager = *BallManager::instance();
  Ball* current = boxCatapultSquare->Busy();
  if (manager.hasRing && current) {
    mainscript::Instance()->ChangeRingBallsColor(manager.ringBalls, current, false);
  }
}

// ----- the level's beginning and end

void BubbleLauncher::CreateBallAnimation() {
  Ref<Ball> first = MakeBall(*boxCatapultSquare, {}), next = MakeBall(*boxSecondSquare, {});
  first->object->SetPosition(boxSecondSquare->object->Position());
  CoroutineManager::StartDelayedCoroutine(kFirstArrives, [self = Ref<BubbleLauncher>(this), first] {
    if (!self || !first) return;
    first->bounceTo(self->boxCatapultSquare->object->Position(), self->secondCatapultPos->Position(), kFullScale);
    ScaleTo(first->object, 1, kFirstGrows);
    self->BackgroundAdjust();
  });
  CoroutineManager::StartDelayedCoroutine(kNextArrives, [next] {
    if (next) ScaleTo(next->object, boxSecondScale, kNextGrows);
  });
}

void BubbleLauncher::ClearLauncherContains(int ballLeft) {
  if (Square::waitForAnim) {
    // What comes meanwhile stays: an energy bubble brings its own move.
    auto clear = [self = Ref<BubbleLauncher>(this), ballLeft, moves = LevelData::LimitAmount()] {
      if (self) self->ClearLauncherContains(ballLeft + static_cast<int>(LevelData::LimitAmount() - moves));
    };
    mainscript::Instance()->waitForAnimFinishAction = clear;
    return;
  }
  bool hadEnergy = IfEnergyBallExist();
  if (ballLeft <= 2) Trim(*boxFirstSquare);
  if (ballLeft <= 1) Trim(*boxSecondSquare);
  if (ballLeft < 1) Trim(*boxCatapultSquare);
  if (hadEnergy && !IfEnergyBallExist()) EnergySupple::Instance()->Reset();  // it comes back, as after that shot
}

std::vector<ItemColor> BubbleLauncher::FilterExistColors() {
  std::vector<ItemColor> colors;
  for (auto& [place, color] : *mainscript::colorsDict) colors.push_back(color);
  for (auto& cell : {boxCatapultSquare, boxSecondSquare}) {
    if (colors.size() == 1) break;
    auto loaded = std::find(colors.begin(), colors.end(), ColorOf(*cell));
    if (loaded != colors.end()) colors.erase(loaded);
  }
  return colors;
}

// ----- nothing in the game calls these

void BubbleLauncher::RollBackBall() {
  if (boxCatapultSquare->Busy()) BallFallback();
}

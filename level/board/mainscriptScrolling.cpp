// The board's moves: the camera slides so that the lowest bubble hangs at its height above the launcher.
#include <cmath>

#include "engine/app/App.h"
#include "engine/draw/Camera.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Ease.h"
#include "engine/time/Time.h"
#include "engine/ui/Input.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/DevicePerformanceManager.h"
#include "level/around/Background.h"
#include "level/around/VidirAimControl.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/launcher/DrawLine.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr double kLimitError = 0.01, kMinMove = 0.05;  // tolerance and least length of the board's moves
constexpr double kRowTolerance = 1e-6;
constexpr double kNoBubble = 100;  // a height that no bubble has
constexpr double kTopPull = 0.28;  // a camera that would stop so near the top goes all the way
constexpr double kRate = 1.5, kFastRate = 8;
constexpr double kBannerSpeed = 2;
constexpr int kEntranceFrameRate = 60;
constexpr double kBeforeEntrance = 0.05, kAroundEntrance = 0.2;
constexpr double kEntranceBegin = 0.6;   // how far the scene has slid in when the camera sets off
constexpr double kEntranceShift = -800;  // design pixels
constexpr double kUntilLauncherIsSet = 4;

// The time units of a move; they pass at the rates above.
double GlideLength(double distance) {
  distance = std::abs(distance);
  return std::pow(distance, distance < 1 ? 0.4 : 0.7);
}

Ease GlideEase(bool isEntrance, double length) {
  if (isEntrance) return Ease::OutSine;
  return length > 1 ? Ease::OutCubic : Ease::InOutSine;
}

void SetHeight(Object& object, double y) {
  Vec3 place = object.Position();
  object.SetPosition({place.x, y, place.z});
}

bool IsEnergyBallFlying() { return GameEvent::State() == GameState::EnergyBallFly; }

void LetTheLevelBegin() {
  GameEvent& game = *GameEvent::Instance();
  if (game.GameStatus() == GameState::WaitForPopup) game.SetGameStatus(GameState::PrePlayBanner);
}

}  // namespace

void mainscript::MoveLevelDown(bool start, bool isFirst) {
  using enum BoardChange;
  LevelRules::Now().FollowBoard(isFirst ? Entrance : start ? Play : TurnEnd);
}

double mainscript::GetLowestBallPosition() {
  double lowest = kNoBubble;
  lowestBall = nullptr;
  for (auto& ball : BallInfoManager::BoardBalls()) {
    double y = ball->object->Position().y;
    if (!ball->Stands() || y >= lowest) continue;
    lowest = y;
    lowestBall = ball;
  }
  return lowest;
}

double mainscript::WantedMove() {
  double lowest = GetLowestBallPosition();
  if (lowest >= kNoBubble) return 0;
  double camera = mainCamera->object->Position().y;
  double move = lowest - view.fLowerBallPosY - camera;
  bool nearTop = camera + move - view.fTopMeshPosY > -kTopPull;
  if (move > kLimitError && camera < view.fTopMeshPosY - kLimitError)
    return nearTop ? view.fTopMeshPosY - camera : move;
  return move < -kLimitError && !nearTop ? move : 0;
}

bool mainscript::IsTopInView() { return mainCamera->object->Position().y > view.beginPosY - kLimitError; }

void mainscript::FollowLowestBall(BoardChange change) {
  moveUpDownCoroutine.Stop();
  moveUpDownCoroutine = StartRoutine(MoveUpDownCor(change != BoardChange::TurnEnd, change == BoardChange::Entrance));
}

Routine mainscript::MoveUpDownCor(bool start, bool isFirst) {
  MoveCameraSetting(isFirst, false);
  turn.isSeekAloneOrLevelMove = view.isCameraMoving = true;
  double move = WantedMove();
  while (IsEnergyBallFlying()) co_await NextFrame();
  if (std::abs(move) > kMinMove) {
    if (isFirst) {
      SceneSynchronize(kEntranceBegin);
      co_await Seconds(kBeforeEntrance);
      App::SetFrameRate(kEntranceFrameRate);
      co_await Seconds(kAroundEntrance);
    }
    co_await Glide(move, GlideEase(isFirst, GlideLength(move)), [this, start, isFirst](double part) {
      if (isFirst) SceneSynchronize(kEntranceBegin + (1 - kEntranceBegin) * part);
      if (!start && Input::PointerHeld()) doubleSpeed = true;  // he wants to shoot
    });
    if (isFirst) {
      App::SetFrameRate(DevicePerformanceManager::SetTargetFrameRate());
      co_await Seconds(kAroundEntrance);
    }
  }

  MoveCameraSetting(isFirst, true);
  EndMove();
  turn.isSeekAloneOrLevelMove = false;
  LetTheLevelBegin();
  if (!start) CheckTurnEnd();
  Object* border = creatorBall::Instance()->ghostBorder.Get();
  if (start && border && LevelData::GetTarget() == TargetType::Flee) border->SetActive(true);

  if (isFirst)
    CallAfter("SetSceneAllEffect", kUntilLauncherIsSet, [] { DevicePerformanceManager::SetSceneAllEffect(); });
}

RoutineHandle mainscript::MoveLineDown(int lines, Done done, std::function<void(int)> rowPassed) {
  moveUpDownCoroutine.Stop();
  moveUpDownCoroutine = StartRoutine(MoveLineDownCor(lines, std::move(done), std::move(rowPassed)));
  return moveUpDownCoroutine;
}

Routine mainscript::MoveLineDownCor(int lines, Done done, std::function<void(int)> rowPassed) {
  view.isCameraMoving = true;
  while (IsEnergyBallFlying()) co_await NextFrame();
  double move = gridSize.y * lines;
  int passed = -1;
  co_await Glide(move, GlideEase(false, GlideLength(move)), [lines, &passed, &rowPassed](double part) {
    int now = static_cast<int>(part * lines + kRowTolerance);
    if (now > std::exchange(passed, now) && rowPassed) rowPassed(lines - now);
  });
  EndMove();
  LetTheLevelBegin();
  if (done) done();
}

// Arrives on the frame before it ends.
Routine mainscript::Glide(double move, Ease ease, std::function<void(double)> moved) {
  doubleSpeed = false;
  double from = mainCamera->object->Position().y, length = GlideLength(move), time = 0;
  while (time < length) {
    time = std::min(time + Time::Delta() * (doubleSpeed ? kFastRate : kRate), length);
    double part = Eased(ease, time / length);
    SetHeight(*mainCamera->object, from + move * part);
    if (moved) moved(part);
    co_await NextFrame();
  }
}

void mainscript::EndMove() {
  doubleSpeed = view.isCameraMoving = false;
  SceneSynchronize(1);
  if (clickPanel) clickPanel->SetActive(false);
  CallAfter("RefixedShootBallPos", kUntilLauncherIsSet, [this] { launcher->RefixedShootBallPos(); });
}

void mainscript::MoveCameraSetting(bool isFirst, bool isShow) {
  if (!isFirst) return;
  DrawLine::IsUpdateRefresh = isShow;
  IsCanRefreshSpine = isShow;
  ManualUpdateSkeletonAnimation::IsUpdateRefresh = isShow;
}

// The ground, the launcher's corner and its character rise into the picture together.
void mainscript::SceneSynchronize(double percent) {
  Vec2 below{0, (1 - percent) * kEntranceShift};
  if (background) background->SetBackGroundDelta(below.y);
  bottom->SetLocalPosition(below);
  if (!rt && vidirControl) rt = vidirControl->object->Get<UIRect>();
  if (!rt) return;
  if (!localTempPosition) localTempPosition = rt->anchoredPosition;
  rt->SetAnchoredPosition(*localTempPosition + below);
}

void mainscript::DoubleSpeed() {
  doubleSpeed = true;
  MenuManager* menus = MenuManager::Instance();
  ClipPlayer* banner = menus && menus->PrePlayBanner ? menus->PrePlayBanner->Get<ClipPlayer>() : nullptr;
  if (!banner) return;
  for (auto& [name, clip] : banner->clips) {
    if (name != "popupBanner") banner->Of(name)->speed = kBannerSpeed;
  }
}

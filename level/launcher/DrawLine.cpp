#include "level/launcher/DrawLine.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/Log.h"
#include "engine/draw/LineRenderer.h"
#include "engine/ui/Input.h"
#include "level/around/EnergyControl.h"
#include "level/around/EnergySupple.h"
#include "level/around/ExtraMoreMoveControl.h"
#include "level/around/MenuTargetManager.h"
#include "level/around/VidirAimControl.h"
#include "level/around/lessons/ReflectionGuide.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kFadedTarget = 0.2, kFadedButton = 0.35;  // of the display while the player aims
constexpr double kSideAim = 1.5;                           // how far the outer lines of a triple shot aim beside
constexpr double kOneSegment = 0.001;                      // the line has no second one if it is shorter
constexpr double kTargetRadius = 0.07;                     // the line ends where the shot's place is marked
constexpr Vec3 kNowhere{100, 0, 0};

// The line's styles in their order; any other colour has the one after them.
constexpr ItemColor kStyles[] = {ItemColor::RED, ItemColor::YELLOW, ItemColor::GREEN, ItemColor::BLUE,
                                 ItemColor::VIOLET};

// How far an object that looks up must turn to look along a way.
double AngleOf(Vec2 way) { return AngleBetween({0, 1}, way) * (way.x > 0 ? -1 : 1); }

// Where a line first comes as near to a point as that; its end when it never does.
Vec2 MeetAround(Vec2 start, Vec2 end, Vec2 point, double radius) {
  Vec2 way = (end - start).Normalized(), toPoint = point - start;
  double along = Dot(toPoint, way);
  double aside = Distance(toPoint, way * along);
  if (aside >= radius) return end;
  double meets = along - std::sqrt(radius * radius - aside * aside);
  return meets < Distance(start, end) ? start + way * std::max(0.0, meets) : end;
}

void Show(Object& effect, Vec2 place, double angle) {
  effect.SetPosition(place);
  effect.SetAngle(angle);
  effect.SetActive(true);
}

template <class Part>
void Fade(bool clear, double faded) {
  Part* part = Part::Instance();
  if (part && part->isHide == clear) part->ChangeProgressAndTarget(clear ? 1 : faded);
}

}  // namespace

void DrawLine::Wake() { instance = Ref<DrawLine>(this); }

void DrawLine::OnStart() {
  for (auto& line : lineGOs) {
    auto& renderers = lineRenderers.emplace_back();
    for (LineRenderer* one : line->GetAllBelow<LineRenderer>(Inactive::Include)) renderers.push_back(one);
  }
  Rest();
  StartRoutine(PreloadEffects());
}

void DrawLine::Frame() {
  if (IsUpdateRefresh) Guarded("DrawLine is Error", [this] { Follow(); });
}

void DrawLine::Follow() {
  if (!FollowFinger()) return;
  if (!draw) {
    if (bAim && !Input::PointerReleased()) CancelAim();  // the system has taken the finger away: no shot follows
    return Rest();
  }
  if (GameEvent::State() != GameState::Playing) return;
  Ball* ball = mainscript::Instance()->lauchingBall();
  if (!ball) return;
  waypoints->front() = mainscript::Instance()->launcher->GetLaunchStartPosition();
  int lines = ball->powerUp == Powerups::TRIPLE ? 3 : 1;
  for (int line = 0; line < lines; ++line) Aim(line);
  ShowHud(false);
}

bool DrawLine::FollowFinger() {
  if (Input::PointerHeld()) {
    if (Input::IsOverUI()) {
      mainscript& level = *mainscript::Instance();
      if (bAim && !level.launcher->IfCanShoot(level.GetMouseWorldPos())) CancelAim();
      return false;
    }
    mainscript::Instance()->HideShootGuide();
    draw = true;
  } else if (ReflectionGuide* guide = ReflectionGuide::Instance(); !guide || !guide->IsGuiding) {
    // Who has only aimed still needs to be told how to shoot.
    if (std::exchange(draw, false)) mainscript::Instance()->ShowShootGuide();
  }
  return true;
}

void DrawLine::Rest() {
  bAim = false;
  HideAllPoints();
  targetball->SetActive(false);
  ShowHud(true);
}

void DrawLine::ShowHud(bool clear) {
  Fade<MenuTargetManager>(clear, kFadedTarget);
  Fade<EnergyControl>(clear, kFadedButton);
  Fade<ExtraMoreMoveControl>(clear, kFadedButton);
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->ShowHandTip(clear);
}

// ----- aiming

void DrawLine::Aim(int line) {
  mainscript& level = *mainscript::Instance();
  Vec3 aim = level.GetMouseWorldPos();
  if (!level.launcher->IfCanShoot(aim)) return CancelAim();
  if (bAim) {
    lastFinalMesh = level.aim.finalmesh();
    lastBallOnLine = level.aim.BallOnLine;
  } else {
    if (level.vidirControl) level.vidirControl->PlayCharacterAim();
    lastFinalMesh = nullptr;
    lastBallOnLine = nullptr;
  }
  if (line == 0) {
    if (lineGO && lineGO->Active() && Vec2(aim) == Vec2(level.aim.lastMousePos)) return;
    level.aim.lastMousePos = Vec2(aim);
  }
  bAim = true;
  constexpr double beside[] = {0, kSideAim, -kSideAim};
  Draw(Vec2(aim) + Vec2(beside[line], 0), line);
}

void DrawLine::CancelAim() {
  HideAllPoints();
  targetball->SetActive(false);
  if (VidirAimControl* figure = mainscript::Instance()->vidirControl.Get(); figure && bAim) {
    figure->PlayCharacterAimCancel();
  }
  bAim = false;
  BallManager::instance()->ClearOldAimBalls();
}

// ----- the picture

void DrawLine::HideAllPoints() {
  for (auto* objects : {&lineGOs, &AimLineParticaleGOs, &AimLineParticaleSmallGOs, &AimLineParticalePointGOs}) {
    for (auto& one : *objects) one->SetActive(false);
  }
}

void DrawLine::GeneratePositionsPoints() {
  ItemColor color = mainscript::Instance()->launcher->GetLaunchBallColor();
  size_t style = std::find(std::begin(kStyles), std::end(kStyles), color) - std::begin(kStyles);
  auto choose = [style](std::vector<Ref<Object>>& objects) {
    for (size_t i = 0; i < objects.size(); ++i) {
      if (i != style) objects[i]->SetActive(false);
    }
    return objects.at(style);
  };
  lineGO = choose(lineGOs);
  AimLineParticaleGO = choose(AimLineParticaleGOs);
  AimLineParticaleSmallGO = choose(AimLineParticaleSmallGOs);
  AimLineParticalePointGO = choose(AimLineParticalePointGOs);

  auto [start, middle, end] = *waypoints;
  bool bounces = Distance(middle, end) >= kOneSegment;
  Square* target = mainscript::Instance()->aim.finalmesh();
  if (target && bDrawTargetBall) {
    end = MeetAround(bounces ? middle : start, end, target->object->Position(), kTargetRadius);
    if (!bounces) middle = end;
  }
  lineGO->SetActive(true);
  for (auto& line : lineRenderers[style]) line->points = {start, middle, end};
  double angle = AngleOf(middle - start);
  Show(*AimLineParticaleGO, start, angle);
  if (bounces) {
    angle = AngleOf(end - middle);
    Show(*AimLineParticaleSmallGO, middle, angle);
  } else {
    AimLineParticaleSmallGO->SetActive(false);
  }
  Show(*AimLineParticalePointGO, end, angle + 180);
}

// ----- nothing in the game calls these

Vec3 DrawLine::FinalPoint() const {
  return lineGO && lineGO->Active() ? AimLineParticalePointGO->Position() : kNowhere;
}

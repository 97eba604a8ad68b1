// What the shot will do where it lands: its place, the bubbles that it matches, the cells that its power reaches.
#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/objects/Template.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/BallInfoManager.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/launcher/DrawLine.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kWildCardLook = 5;
constexpr double kHoldSeconds = 0.5, kHoldReach = 0.25;
constexpr size_t kReadyTargets = 5, kReadyMarks = 20;

using BallList = std::vector<Ref<Ball>>;

void AddOnce(BallList& list, Ball& ball) {
  if (std::find(list.begin(), list.end(), Ref<Ball>(ball)) == list.end()) list.push_back(ball);
}

bool IsOutOfReach(const Ball& ball) { return ball.attachmentKind() && ball.isHide && ball.isUnbreakable; }

bool IsSwallowedAt(const Square& cell) {
  return std::ranges::any_of(creatorBall::Instance()->GetNearSquaresAround(cell, 1), [](const Ref<Square>& near) {
    return near->Busy() && BallExpend::SwallowsShots(*near->Busy());
  });
}

}  // namespace

// ----- marks are made once and used again

void DrawLine::Marks::Begin() { used = 0; }

Object& DrawLine::Marks::Next(Object& parent, const Asset<Template>& look) {
  if (used == all.size()) all.emplace_back(Instantiate(look, &parent));
  Object& mark = *all[used++];
  mark.SetActive(true);
  return mark;
}

void DrawLine::Marks::End() {
  for (size_t i = used; i < all.size(); ++i) all[i]->SetActive(false);
}

Routine DrawLine::PreloadEffects() {
  co_await Until([] { return *mainscript::IsCanRefreshSpine; });
  struct Stock {
    Marks* marks;
    const Asset<Template>* look;
    size_t count;
  };
  for (auto [marks, look, count] :
       {Stock{&targetballs, &normalBallBase, kReadyTargets}, Stock{&balleffects, &balleffect, kReadyMarks},
        Stock{&simpleBallEffects, &simpleBallEffect, kReadyMarks},
        Stock{&specialTargetBalls, &specialBallBase, kReadyMarks}}) {
    while (marks->all.size() < count) {
      marks->all.emplace_back(Instantiate(*look, targetball.Get()));
      marks->all.back()->SetActive(false);
      co_await NextFrame();
    }
  }
}

// ----- the marks for a cell

void DrawLine::BallPos(Square& target) {
  mainscript& level = *mainscript::Instance();
  Ball& shot = *level.lauchingBall();
  if (HoldsAlready(shot.powerUp)) return;
  targetball->SetActive(true);
  auto all = {&targetballs, &specialTargetBalls, &balleffects, &simpleBallEffects};
  for (Marks* marks : all) marks->Begin();
  creatorBall& board = *creatorBall::Instance();
  Ball* hit = level.aim.BallOnLine.Get();
  switch (shot.powerUp) {
    case Powerups::NONE:
      ShowSimpleBallTarget(target, static_cast<int>(shot.ItemKind->color) - 1);
      ShowSimpleBallTargetTips(target);
      break;
    case Powerups::ENERGY:
      MarkCells(board.GetSquaresAround(target, BoardRules::BlastRadius(shot.powerUp)));
      break;
    case Powerups::BOMB:
      MarkCells(board.GetSquaresAround(*hit->square(), BoardRules::BlastRadius(shot.powerUp)));
      break;
    case Powerups::PROP_LINE:
      MarkCells(board.GetLineSquare(hit ? hit->Row : target.row));
      break;
    case Powerups::PROP_STRAIGHT_SHOCK:
      MarkBalls(level.aim.flashballs, balleffects, balleffect);
      break;
    case Powerups::PROP_COLOR:
      ShowSimpleBallTarget(target, kWildCardLook);
      MarkWildCard(target);
      break;
    default:
      break;
  }
  for (Marks* marks : all) marks->End();
}

// True when the marks are right as they are, or there is nothing to mark.
bool DrawLine::HoldsAlready(Powerups power) {
  mainscript& level = *mainscript::Instance();
  Square* cell = level.aim.finalmesh();
  Ball* hit = level.aim.BallOnLine.Get();
  switch (power) {
    case Powerups::NONE:
    case Powerups::ENERGY:
      return lastFinalMesh.Get() == cell && lastDrawTargetBall == bDrawTargetBall;
    case Powerups::BOMB:
    case Powerups::PROP_LINE:
      // A bomb needs a bubble to go off at, a line only a row that can't be the empty space below the board.
      if (!hit && (power == Powerups::BOMB || cell->row != 0)) {
        targetball->SetActive(false);
        level.aim.SetFinalmesh(nullptr);
        return true;
      }
      return hit && lastBallOnLine.Get() == hit;
    default:
      return false;
  }
}

void DrawLine::MarkCells(const std::vector<Ref<Square>>& cells) {
  for (auto& cell : cells) {
    Object& mark = cell->Busy() ? balleffects.Next(*targetball, balleffect)
                                : specialTargetBalls.Next(*targetball, specialBallBase);
    mark.SetPosition(cell->object->Position());
  }
}

void DrawLine::MarkBalls(const BallList& balls, Marks& marks, const Asset<Template>& look) {
  for (auto& ball : balls) {
    if (ball) marks.Next(*targetball, look).SetPosition(ball->object->Position());
  }
}

void DrawLine::MarkWildCard(Square& target) {
  BallList& chosen = mainscript::Instance()->aim.propColorBalls;
  chosen.clear();
  BallList seen;
  for (auto& cell : creatorBall::Instance()->GetNearSquaresAround(target, 1)) {
    Ball* near = cell->Busy();
    if (!near) continue;
    AddOnce(chosen, *near);
    if (IsOutOfReach(*near)) continue;
    AddOnce(seen, *near);
    BallInfoManager::Instance()->AddColorGroup(chosen, near->ItemKind->color, *cell, false);
    BallInfoManager::Instance()->AddColorGroup(seen, near->ItemKind->color, *cell, true);
  }
  MarkBalls(seen, balleffects, balleffect);
}

void DrawLine::ShowSimpleBallTarget(Square& cell, int look) {
  if (!bDrawTargetBall) return;
  Object& mark = targetballs.Next(*targetball, normalBallBase);
  mark.SetPosition(cell.object->Position());
  for (int i = 0; i < mark.ChildCount(); ++i) mark.Child(i)->SetActive(i == look);
}

// ----- the bubbles that it matches

void DrawLine::ShowSimpleBallTargetTips(Square& target) {
  if (!bDrawTargetBall) return;
  mainscript& level = *mainscript::Instance();
  BallList group;
  if (!IsSwallowedAt(target))
    BallInfoManager::Instance()->AddColorGroup(group, level.lauchingBall()->ItemKind->color, target, true);
  if (group.size() + 1 >= BoardRules::kMatch) {  // with the shot
    if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::USE_BALL_ABSORB)) {
      oldSameColorBalls = group;
      if (!beAbsorbed) StartRoutine(WaitForAbsorb());
    }
    return MarkBalls(group, simpleBallEffects, simpleBallEffect);
  }
  if (!beAbsorbed) return;
  Square* held = lastFinalMesh.Get();
  if (!held || Distance(target.object->Position(), held->object->Position()) > kHoldReach) {
    beAbsorbed = false;
    return;
  }
  targetballs.all.front()->SetPosition(held->object->Position());
  level.aim.SetFinalmesh(held);
  MarkBalls(oldSameColorBalls, simpleBallEffects, simpleBallEffect);
}

Routine DrawLine::WaitForAbsorb() {
  beAbsorbed = true;
  co_await Seconds(kHoldSeconds);
  beAbsorbed = false;
}

#include "level/tests/support/SimplePlayer.h"

#include <algorithm>
#include <cmath>

#include "engine/app/Sight.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Input.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/launcher/DrawLine.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/ShotChoice.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kFirstAngle = 18, kLastAngle = 162, kAngleStep = 1.5;
constexpr double kFingerAway = 500;  // pixels from the launcher
constexpr int kHoldFrames = 15;      // until the aim rests on the cell under the finger
constexpr int kRoomBelow = 12;       // rows that the model keeps for shots
constexpr int kMostShots = 150;

BoardModel::Cell CellOf(const Square& square) { return {square.row, square.col}; }

}  // namespace

BoardModel SimplePlayer::Look() const {
  const std::vector<ItemKind>& items = LevelEditorBase::THIS()->items;
  auto balls = BallInfoManager::BoardBalls();
  int last = 0, first = creatorBall::rows;
  for (auto& ball : balls) {
    if (ball->square() && ball->isLook) first = std::min(first, ball->square()->row);
    if (ball->square()) last = std::max(last, ball->square()->row);
  }
  Square* ghost = creatorBall::Instance()->ghostSquare.Get();
  if (ghost) last = std::max(last, ghost->row);

  BoardModel board(last + kRoomBelow, LevelData::GetTarget(), items);
  board.firstRowSeen = first;
  if (ghost) board.ghost = CellOf(*ghost);
  for (auto& ball : balls) {
    if (!ball->square() || ball->isfall || ball->destroyed) continue;
    AttachmentTypes on = ball->attachmentKind() ? ball->attachmentKind()->attachmentType : AttachmentTypes::None;
    bool isClosed =
        ball->isUnbreakable && on != AttachmentTypes::None && on != AttachmentTypes::Shield;  // opens to the aim
    bool isRing = std::ranges::count(BallManager::instance()->ringBalls, ball) > 0;
    board.At(CellOf(*ball->square())) = {ball->ItemKind.get(), on, ball->isTarget, isClosed, isRing};
    board.pets += ball->isTarget;
  }
  return board;
}

std::vector<SimplePlayer::Aim> SimplePlayer::FindAims() {
  mainscript& game = *mainscript::Instance();
  Vec2 launcher = Camera::Main()->ToScreen(game.launcher->GetLaunchStartPosition());
  std::vector<Aim> aims;
  for (double degrees = kFirstAngle; degrees <= kLastAngle; degrees += kAngleStep) {
    double angle = degrees * kPi / 180;
    Vec2 finger = launcher + Vec2(std::cos(angle), std::sin(angle)) * kFingerAway;
    aims.empty() && degrees == kFirstAngle ? level_.Press(finger) : level_.Move(finger);
    Square* cell = game.aim.finalmesh();
    if (!cell) continue;
    auto [start, corner, end] = *DrawLine::waypoints;
    bool isStraight = corner == end;
    auto known = std::ranges::find(aims, CellOf(*cell), &Aim::cell);
    if (known == aims.end()) {
      aims.push_back({CellOf(*cell), finger, isStraight});
    } else {
      known->isStraight |= isStraight;
    }
  }
  return aims;
}

bool SimplePlayer::Shoot() {
  mainscript& game = *mainscript::Instance();
  level_.DismissLesson();
  std::vector<Aim> aims = FindAims();
  if (level_.State() != GameState::Playing) return true;  // won meanwhile
  BoardModel board = Look();
  std::erase_if(aims, [&](const Aim& aim) { return !board.IsInside(aim.cell); });  // beside what fell meanwhile
  if (aims.empty()) return false;
  Ball* next = game.launcher->boxSecondSquare->Busy();
  Sight::Reach swapButton = Sight::ReachOf(*game.launcher->changeBubbleColliderPos);
  bool isBlast = game.lauchingBall()->powerUp == Powerups::ENERGY;

  const Aim* best = nullptr;
  double worth = 0;
  bool swaps = false, fits = isBlast;
  auto judge = [&](const Aim& aim, double its, bool withNext) {
    if (best && (misses ? its >= worth : its <= worth)) return;
    best = &aim;
    worth = its;
    swaps = withNext;
  };
  for (const Aim& aim : aims) {
    if (isBlast) {
      judge(aim, ShotChoice::WorthOfBlast(board, aim.cell), false);
      continue;
    }
    auto look = [&](ItemColor color, bool withNext) {
      judge(aim, ShotChoice::Worth(board, aim.cell, color), withNext);
      fits = fits || BoardModel(board).Shoot(aim.cell, color).matched;
    };
    look(level_.ShotColor(), false);
    if (swapButton && next && next->powerUp == Powerups::NONE) look(next->ItemKind->color, true);
  }
  CountEmpty(!fits);
  if (swaps) {
    Input::Cancel();  // lifting the finger would shoot
    level_.Step();
    level_.Tap(swapButton.place);
    level_.StepUntil([&] { return !Square::waitForAnim && !game.isRingChanging; }, 1);
  }
  swaps ? level_.Press(best->finger) : level_.Move(best->finger);
  level_.Step(kHoldFrames);
  double moves = level_.Moves();
  level_.Release();
  shots += level_.Moves() < moves;
  fewestMoves = static_cast<int>(std::min<double>(fewestMoves, level_.Moves()));
  return true;
}

void SimplePlayer::CountEmpty(bool isEmpty) {
  emptyTurns += isEmpty;
  emptyNow_ = isEmpty ? emptyNow_ + 1 : 0;
  emptyOnEnd = std::max(emptyOnEnd, emptyNow_);
}

void SimplePlayer::TryAll(const std::function<void(const Aim&, ItemColor, const BoardModel::Outcome&)>& tell) {
  level_.DismissLesson();
  std::vector<Aim> aims = FindAims();
  Input::Cancel();  // lifting the finger would shoot
  level_.Step();
  const BoardModel board = Look();
  mainscript::Instance()->GetColorsInGame();
  for (const Aim& aim : aims) {
    if (!board.IsInside(aim.cell)) continue;
    for (auto [place, color] : *mainscript::colorsDict) {
      BoardModel after = board;
      tell(aim, color, after.Shoot(aim.cell, color));
    }
  }
}

SimplePlayer::GreatShot SimplePlayer::FindGreatestShot() {
  GreatShot greatest;
  TryAll([&](const Aim& aim, ItemColor color, const BoardModel::Outcome& shot) {
    int taken = shot.popped + shot.fallen;
    if (taken > greatest.taken) greatest = {taken, aim.cell, color};
  });
  return greatest;
}

std::map<ItemColor, int> SimplePlayer::FindFits(bool offWalls) {
  std::map<ItemColor, int> fits;
  TryAll([&](const Aim& aim, ItemColor color, const BoardModel::Outcome& shot) {
    if (shot.matched && (offWalls || aim.isStraight)) fits[color] = std::max(fits[color], shot.popped + shot.fallen);
  });
  return fits;
}

bool SimplePlayer::Play() {
  while (level_.State() == GameState::Playing && shots < kMostShots) {
    beforeShot();
    if (!Shoot() || !level_.WaitForTurn(mainscript::LongestTurn())) return false;
  }
  return level_.State() >= GameState::WinProccess && level_.State() <= GameState::WinMenu;
}

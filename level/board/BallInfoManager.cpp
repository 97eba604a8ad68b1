#include "level/board/BallInfoManager.h"

#include <algorithm>
#include <deque>

#include "engine/draw/Camera.h"
#include "engine/physics/Collider.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/turn/LevelRules.h"

namespace {

bool OnBoard(const Ref<Ball>& ball) { return ball && ball->square() && ball->Stands(); }

}  // namespace

BallInfoManager::BallList BallInfoManager::BoardBalls() {
  BallList all;
  BallManager* manager = BallManager::instance();
  if (Object* parent = manager ? manager->BallsParent() : nullptr) {
    for (Ball* ball : parent->GetAllBelow<Ball>()) all.push_back(ball);
  }
  return all;
}

BallInfoManager::BallList BallInfoManager::GetNormalBallsInView() {
  BallList balls = BoardBalls();
  std::erase_if(balls, [](const Ref<Ball>& ball) {
    const ItemKindRef& kind = ball->ItemKind;
    return !ball->isLook || !kind || kind->itemType != ItemTypes::Simple || kind->color == ItemColor::Transparent ||
           kind->color == ItemColor::None;
  });
  return balls;
}

BallInfoManager::BallList BallInfoManager::GetNormalBallsInViewByRune() {
  BallList balls = GetNormalBallsInView();
  std::erase_if(balls, [](const Ref<Ball>& ball) { return ball->isSpecialBall; });
  return balls;
}

int BallInfoManager::GetTheLowestBallRow(const BallList& balls) {
  if (balls.empty()) return 0;
  int row = 1;
  for (auto& ball : balls) {
    if (!OnBoard(ball) || ball->square()->row < row) continue;
    row = lowestRow = ball->square()->row;
    theLowestBall = ball;
  }
  return row;
}

Ball* BallInfoManager::CheckTheLowestBall(const BallList& balls) {
  GetTheLowestBallRow(balls);
  return theLowestBall.Get();
}

int BallInfoManager::GetTheHighestBallRow(const BallList& balls) {
  if (balls.empty()) return 0;
  int row = 1;
  for (auto& ball : balls) {
    if (!OnBoard(ball) || !ball->isLook || ball->square()->row >= row) continue;
    row = ball->square()->row;
    theHighestBall = ball;
  }
  return row;
}

bool BallInfoManager::IsBallInCamera(const Ball& ball) {
  Camera* camera = Camera::Main();
  if (!camera) return false;
  double height = camera->ToViewport(ball.object->Position()).y;
  return height > 0 && height < 1;
}

void BallInfoManager::GetNearestColorList(BallList& list, ItemColor color, Square* start, bool filterClouds) {
  if (!start) return;
  const LevelRules& rules = LevelRules::Now();
  std::deque<Square*> queue{start};
  while (!queue.empty()) {
    Square* from = queue.front();
    queue.pop_front();
    for (auto& cell : creatorBall::Instance()->GetNearSquaresAround(*from, 1)) {
      Ball* ball = cell->Busy();
      if (cell.Get() == from || !ball || !ball->Stands() || ball->isUnbreakable) continue;
      if ((filterClouds && ball->isHide) || !rules.Reaches(*ball) || !ball->ItemKind ||
          !BoardRules::Matches(*ball->ItemKind, color))
        continue;
      if (std::find(list.begin(), list.end(), Ref<Ball>(ball)) != list.end()) continue;
      ball->isMatch = true;
      list.push_back(ball);
      queue.push_back(cell.Get());
    }
  }
}

void BallInfoManager::AddColorGroup(BallList& list, ItemColor color, Square& start, bool filterClouds) {
  GetNearestColorList(list, color, &start, filterClouds);
  for (auto& ball : list) ball->isMatch = false;
}

Square* BallInfoManager::GetRandomNearEmptySquare(const Ball& ball) {
  if (!ball.square()) return nullptr;
  for (auto& cell : creatorBall::Instance()->GetNearSquaresAround(*ball.square(), 1)) {
    if (!cell->Busy()) return cell.Get();
  }
  return nullptr;
}

BallInfoManager::BallList BallInfoManager::CheckNearDragonBalls(const Square& square, int radius, bool containSelf) {
  BallList found;
  for (auto& cell : creatorBall::Instance()->GetSquaresAround(square, radius)) {
    Ball* ball = cell->Busy();
    if (ball && ball->IsCueBall() && (containSelf || cell.Get() != &square)) found.push_back(ball);
  }
  return found;
}

void BallInfoManager::ActiveNearSquaresColider(const Square& square, int) {
  for (auto& cell : creatorBall::Instance()->GetNearSquaresAround(square, 1)) {
    if (!cell->Busy() || cell->Busy()->IsType(ItemTypes::Clear)) cell->boxCollider->SetEnabled(true);
  }
}

// ----- nothing in the game calls these

int BallInfoManager::CheckNearDragonBallsNum(const Square& square, int radius) {
  return static_cast<int>(CheckNearDragonBalls(square, radius, true).size());
}

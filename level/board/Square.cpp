#include "level/board/Square.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/physics/Collider.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/turn/mainscript.h"

void Square::Wake() {
  boxCollider = object->Get<BoxCollider>();
  thisName = object->name;
}

Ball* Square::Busy() const { return busy.Get(); }

void Square::SetBusy(Ball* ball) {
  if (ball) {
    if (!ball->NotSorting) {
      ball->SetSquare(this);
      ball->Row = row;
      ball->Col = col;
      ball->SetupCollider();
    }
    mainscript* level = mainscript::Instance();
    if (ball != busy.Get() && level &&
        ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_LOCAL_DETECTION)) {
      level->AddAlterBallsSquare(this);
    }
  }
  busy = ball;
}

bool Square::CanOccupy() const {
  creatorBall* builder = creatorBall::Instance();
  return !isOccupied && !busy && !istarget && !(builder && builder->ghostSquare.Get() == this);
}

void Square::TransferSquare(Square& target) {
  if (Ball* moved = Busy()) {
    target.busy = moved;
    moved->SetSquare(&target);
    moved->Row = target.row;
    moved->Col = target.col;
    moved->SetupCollider();
  }
  target.isOccupied = isOccupied;
  target.istarget = istarget;
  target.nearEmptySquaresNum = nearEmptySquaresNum;
  target.passedWay = passedWay;
  if (boxCollider && target.boxCollider) target.boxCollider->SetEnabled(boxCollider->Enabled());
  Init();
}

void Square::Init() {
  busy = nullptr;
  isOccupied = istarget = false;
  nearEmptySquaresNum = passedWay = 0;
}

void Square::destroy() {
  object->SetTag("Mesh");
  Destroy(Busy());
  busy = nullptr;
}

std::vector<Ref<Square>> Square::SortAroundSquareList(std::vector<Ref<Square>>& around, const Square& center) {
  std::erase_if(around, [](const Ref<Square>& cell) { return !cell; });
  std::stable_sort(around.begin(), around.end(), [&](const Ref<Square>& a, const Ref<Square>& b) {
    if (a->row != b->row) return a->row < b->row;
    return a->row > center.row ? a->col > b->col : a->col < b->col;
  });
  auto left = std::find_if(around.begin(), around.end(),
                           [&](const Ref<Square>& cell) { return cell->row == center.row && cell->col < center.col; });
  if (left != around.end()) std::rotate(left, left + 1, around.end());
  return around;
}

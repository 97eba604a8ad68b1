// What holds the board together: who hangs on whom, and what falls.
#include <algorithm>
#include <cstdlib>

#include "content/remote/ConfigManager.h"
#include "engine/objects/World.h"
#include "engine/time/Calendar.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/Layers.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kMiddleColumn = 5;
constexpr int kLowestRingRow = 94, kLowestMirrorRow = 50;

bool IsSettled(const Ref<Ball>& ball) { return ball && !ball->isfall && !ball->Enabled(); }

// False when it is gone or falls already.
bool StartsToFall(Ball& ball) {
  if (ball.destroyed) return false;
  ball.startFallTime = Calendar::UtcNow();
  return !std::exchange(ball.isfall, true);
}

bool FliesAway(Ball& ball) { return ball.IfCanFly() && !ball.beSilenced; }

}  // namespace

// ----- who hangs on whom

std::vector<Ref<Object>> mainscript::AllBubbles() {
  std::vector<Object*> bubbles = World::Get().FindByTag("Ball");
  return {bubbles.begin(), bubbles.end()};
}

void mainscript::connectNearBallsGlobal() { ConnectNearBallsGlobal(AllBubbles()); }

void mainscript::ConnectNearBallsGlobal(const std::vector<Ref<Object>>& bubbles) {
  fixedBalls = bubbles;
  for (auto& bubble : fixedBalls) {
    Ball* ball = bubble && bubble->layer == Layers::kBall ? bubble->Get<Ball>() : nullptr;
    if (ball) ball->ConnectNearBalls();
  }
}

void mainscript::ConnectNearBallsByChanged(const std::vector<Ref<Square>>& cells, int radius) {
  for (auto& cell : cells) {
    if (cell) ConnectNearBallsInRadius(cell.Get(), radius);
  }
}

void mainscript::ConnectNearBallsInRadius(Square* cell, int radius) {
  if (!cell) return;
  for (auto& near : creatorBall::Instance()->GetNearSquaresAround(*cell, radius)) {
    if (Ball* ball = near->Busy()) ball->ConnectNearBalls();
  }
}

void mainscript::ConnectNearBallsInRadius(Ball& ball, int radius) { ConnectNearBallsInRadius(ball.square(), radius); }

void mainscript::AddAlterBallsSquare(Square* cell) {
  if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_LOCAL_DETECTION)) AlterBallsSquareSet.Add(cell);
}

// ----- what falls

bool mainscript::FallBalls() {
  const creatorBall& grid = *creatorBall::Instance();
  std::vector<std::vector<char>> holds(grid.maxRows, std::vector<char>(grid.maxCols));
  BallList board = BallInfoManager::BoardBalls(), held;
  std::erase_if(board, [](const Ref<Ball>& ball) { return !IsSettled(ball); });
  for (auto& ball : board) {
    if (ball->destroyed || !ball->IfFixedBall() || !ball->square()) continue;
    holds[ball->square()->row][ball->square()->col] = true;
    held.push_back(ball);
  }
  for (size_t next = 0; next < held.size(); ++next) {
    for (auto& near : held[next]->nearBalls) {
      Square* cell = near ? near->square() : nullptr;
      if (!cell || holds[cell->row][cell->col]) continue;
      holds[cell->row][cell->col] = true;
      held.push_back(near);
    }
  }
  for (auto& ball : board) {
    if (!holds[ball->Row][ball->Col]) prepareFallBalls.push_back(ball);
  }
  if (prepareFallBalls.empty()) return false;
  for (auto& ball : BallList(prepareFallBalls)) {
    if (!ball) continue;
    FallBall(*ball);
    BallManager::instance()->ballBeginsToFall.Raise(*ball);
  }
  prepareFallBalls.clear();
  return true;
}

void mainscript::FallBall(Ball& ball) {
  if (!StartsToFall(ball)) return;
  if (FliesAway(ball) && GameEvent::State() != GameState::WinProccess) {
    ball.PreFlyBall();
  } else {
    ball.StartFall();
  }
}

void mainscript::FallBallCrossBelow(Ball& ball) {
  if (ball.destroyed) return;
  StartsToFall(ball);
  AddAlterBallsSquare(ball.square());
  if (FliesAway(ball)) {
    ball.PreFlyBall();
  } else {
    ball.StartFall();
  }
}

// ----- questions

mainscript::BallList mainscript::GetInLookBalls() { return BallManager::instance()->GetInLookBalls(); }

mainscript::BallList mainscript::GetBallsFromSquare(const std::vector<Ref<Square>>& cells) {
  BallList found;
  for (auto& cell : cells) {
    if (Ball* ball = cell ? cell->Busy() : nullptr) found.push_back(ball);
  }
  return found;
}

Square* mainscript::FindItemKindSquareFromBottom(const ItemKindRef& kind, const AttachmentKindRef& attachment,
                                                 std::string_view extraAttachName) {
  LevelEditorBase* catalogue = LevelEditorBase::THIS();
  if (kind && kind == catalogue->Item(kRingItem)) return BallManager::instance()->FindBottomRingBall(kLowestRingRow);
  if (kind && kind == catalogue->Item(kMirrorItem)) {
    return BallManager::instance()->FindBottomMirrorBall(kLowestMirrorRow);
  }
  auto& grid = creatorBall::Instance()->squares;
  for (auto row = grid.rbegin(); row != grid.rend(); ++row) {
    Square* best = nullptr;
    for (auto& cell : *row) {
      Ball* ball = cell ? cell->Busy() : nullptr;
      if (!ball || (kind && ball->ItemKind != kind)) continue;
      if (attachment && !CheckAttachmentKind(*ball, attachment)) continue;
      if (!extraAttachName.empty() && !CheckExtraAttach(*ball, extraAttachName)) continue;
      if (!best || std::abs(cell->col - kMiddleColumn) < std::abs(best->col - kMiddleColumn)) best = cell.Get();
    }
    if (best) return best;
  }
  return nullptr;
}

bool mainscript::CheckAttachmentKind(const Ball& ball, const AttachmentKindRef& attachment) {
  bool isCloudCreator = attachment == LevelEditorBase::THIS()->Attachment(kCloudCreatorAttachment);
  return isCloudCreator ? static_cast<bool>(ball.cloudCreator) : ball.attachmentKind() == attachment;
}

bool mainscript::CheckExtraAttach(const Ball& ball, std::string_view name) {
  return std::any_of(ball.attachObject.begin(), ball.attachObject.end(),
                     [&](const Ref<Object>& held) { return held && held->name == name; });
}

// ----- nothing in the game calls these

void mainscript::BeeBallFall(Ball& ball) {
  bool flies = ball.IsSquirrel() && !ball.beSilenced && GameEvent::State() != GameState::WinProccess;
  if (StartsToFall(ball) && flies) ball.PreFlyBall();
}

void mainscript::destroyAllballs() {
  for (auto& ball : BallInfoManager::BoardBalls()) {
    if (ball && ball->object->Tag() != "centerball") ball->destroy();
  }
}

void mainscript::SetLayerOnAll(Object* object, int layer, int baseIndex) {
  if (!object) return;
  std::vector<Object*> all;
  object->Walk([&](Object& at) { all.push_back(&at); });
  for (Object* at : all) {
    at->layer = layer;
    if (at->SiblingIndex() > baseIndex) at->SetAsFirstSibling();
  }
}

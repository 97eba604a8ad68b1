// A spider holds its bubble, and all that hangs on it, for as long as that has a neighbour (Ball::IfFixedBall). It goes
// with the bubble. An undo knows it by its kind alone.
#include "level/specials/Spiders.h"

#include <algorithm>

#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/turn/mainscript.h"

void Ball::DestroySpyder() {
  Destroy(object->Find("Spyder"));
  m_attachmentKind = nullptr;
}

// ----- how it looks

void SpyderManager::OnStart() { ball = object->GetAbove<Ball>(Inactive::Include); }

void SpyderManager::GetRoundBall() {
  Square* cell = ball ? ball->square() : nullptr;
  if (!cell || !cell->Busy()) return object->SetActive(false);
  const std::pair<Direction, Object*> threads[] = {
      {Direction::TOP_LEFT, up_left.Get()},
      {Direction::TOP_RIGHT, up_right.Get()},
      {Direction::LEFT, left.Get()},
      {Direction::RIGHT, right.Get()},
      {Direction::BOTTOM_LEFT, down_left.Get()},
      {Direction::BOTTOM_RIGHT, down_right.Get()},
  };
  for (auto [direction, thread] : threads) {
    Square* near = creatorBall::Instance()->GetDirectionSquare(*cell, direction);
    if (near && thread) thread->SetActive(near->Busy());
  }
}

// Without it the web holds nothing.
void SpyderManager::OnDisable() {
  if (ball) ball->SetAttachmentKind(nullptr);
}

// ----- nothing in the game calls these

bool mainscript::CheckWeb(const Ball& ball) {
  return std::any_of(ball.nearBalls.begin(), ball.nearBalls.end(),
                     [](const Ref<Ball>& near) { return near && near->IsAttach(AttachmentTypes::Web); });
}

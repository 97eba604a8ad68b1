// A transparent bubble takes the colour of what pops beside it, once the board settles, and may then pop with its new
// group. An undo knows it by its kind alone.
#include <algorithm>

#include "engine/skeleton/Skeleton.h"
#include "foundation/data/GameUtils.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/creatorBall.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kEffectTime = 0.35;  // before it takes the colour
constexpr double kMatchWait = 0.2;    // between its new colour and the match
constexpr int kBallsPerFrame = 200;
constexpr double kEffectShown = 1;
constexpr int kSpareEffects = 30;
constexpr int kOpenIron = 4;  // the attachment that an iron one becomes

const char* ColorAnimation(ItemColor color) {
  switch (color) {
    case ItemColor::GREEN:
      return "green";
    case ItemColor::RED:
      return "red";
    case ItemColor::VIOLET:
      return "violet";
    case ItemColor::YELLOW:
      return "yellow";
    default:
      return "blue";
  }
}

void ShowNewColor(Vec3 position, ItemColor color) {
  const Asset<Template>& effect = GameSceneFactory::Instance()->cloneBallEffect;
  Object* shown = effect ? GamePrefabPool::Instance()->SpawnObject("game", effect) : nullptr;
  if (!shown) return;
  shown->SetPosition(position);
  shown->SetLocalScale(1);
  if (Skeleton* skeleton = shown->GetBelow<Skeleton>()) skeleton->Play(ColorAnimation(color));
  GamePrefabPool::Instance()->DespawnLater(kEffectShown, "game", effect, shown, kSpareEffects);
}

bool IsPending(Ball& ball, const RefSet<Ball>& changed) {
  return ball.ischange > 0 && !ball.isfall && !changed.Has(ball);
}

}  // namespace

void BallManager::CheckTransparentSurround(Ball& ball, ItemColor matchColor) {
  if (ball.isfall) return;
  mainscript::Instance()->turn.changecolor = matchColor;
  for (auto& near : ball.nearBalls) {
    if (!Mechanics::Stands(near) || !near->ItemKind) continue;
    if (near->ItemKind->color != ItemColor::Transparent) continue;
    if (!near->attachmentKind() || !near->isUnbreakable) near->ischange = static_cast<int>(matchColor);
  }
}

Routine mainscript::TakePendingColors() {
  BallList pending;
  int seen = 0;
  for (Ref<Object> bubble : std::vector(fixedBalls)) {
    Ball* ball = bubble ? bubble->Get<Ball>() : nullptr;
    if (ball && IsPending(*ball, turn.changeBalls)) {
      pending.emplace_back(ball);
      ShowNewColor(bubble->Position(), turn.changecolor);
    }
    if (++seen % kBallsPerFrame == 0) co_await NextFrame();
  }
  if (!pending.empty()) {
    turn.ischange = true;
    co_await Seconds(kEffectTime);
    for (Ref<Ball> ball : pending) {
      if (ball && IsPending(*ball, turn.changeBalls)) TakePendingColor(*ball);
      if (++seen % kBallsPerFrame == 0) co_await NextFrame();
    }
  }
  if (turn.changeBalls.Empty()) {
    turn.ischange = false;
    co_return;
  }
  GameActionHappen();
  co_await Seconds(kMatchWait);
  DestroyChangeBall();
}

void mainscript::TakePendingColor(Ball& ball) {
  auto color = static_cast<ItemColor>(std::exchange(ball.ischange, 0));
  AttachmentKindRef attachment = ball.attachmentKind();
  if (ball.IsAttach(AttachmentTypes::Iron)) attachment = LevelEditorBase::THIS()->Attachment(kOpenIron);
  ball.DestoryOriginPrefab();
  turn.changeBalls.Add(creatorBall::Instance()->createBall(ball.object->Position(), color, false, nullptr, attachment,
                                                           ball.object, false));
}

void mainscript::DestroyChangeBall() {
  for (auto& ball : turn.changeBalls.Present()) {
    if (ball->destroyed || !ball->isLook || ball->isMatch || std::ranges::count(turn.destroyingBalls, ball)) {
      GameUtils::Log("This ball was destroyed!");
      continue;
    }
    ball->ConnectNearBalls();
    ball->checkNearestColor();
  }
  turn.changeBalls.Clear();
  SettleBoard();
}

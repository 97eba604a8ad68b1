// What happens between the landing of a shot and the end of its turn: pending colours, what falls, the board's move.
#include "content/remote/ConfigManager.h"
#include "engine/skeleton/Skeleton.h"
#include "level/around/EnergySupple.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kFirstWait = 0.2;    // the pops have begun by then
constexpr double kEffectTime = 0.35;  // of a bubble that is about to take another colour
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

Routine mainscript::SeekAndDestroyAloneBall() {
  if (turn.bWaitForSeekAndDestroy) co_return;
  while (turn.isSeekAloneOrLevelMove) {
    turn.bWaitForSeekAndDestroy = true;
    co_await NextFrame();
  }
  turn.bWaitForSeekAndDestroy = false;
  turn.isSeekAloneOrLevelMove = isSettling = true;
  try {
    co_await Seconds(kFirstWait);
    while (IfHaveDestroyingBall()) co_await NextFrame();
    shot.newBall2 = nullptr;
    Elffly();
    co_await EndOfFrame();
    if (BallManager::instance()->hasTransparent) co_await TakePendingColors();

    if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_LOCAL_DETECTION)) {
      fixedBalls = AllBubbles();
      ConnectNearBallsByChanged(AlterBallsSquareSet.Present(), 1);
      AlterBallsSquareSet.Clear();
    } else {
      connectNearBallsGlobal();
    }
    FallBalls();
    isSettling = false;
    if (GameEvent::State() == GameState::WinProccess) {
      turn.isSeekAloneOrLevelMove = false;
      CheckTurnEnd();
    } else {
      MoveLevelDown(false, false);  // ends the pass when the board stands still
    }
    EnergySupple* lamp = EnergySupple::Instance();
    if (lamp && lamp->IsShown() && lamp->temp != 0) StartRoutine(PlayRecycleballEff({}, 0));
  } catch (...) {
    turn.isSeekAloneOrLevelMove = isSettling = false;  // or no later pass would begin
    throw;
  }
}

bool mainscript::IfHaveDestroyingBall() {
  if (GameEvent::State() == GameState::Playing) turn.destroyingBalls.clear();
  return std::any_of(turn.destroyingBalls.begin(), turn.destroyingBalls.end(), [](auto& ball) { return bool(ball); });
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

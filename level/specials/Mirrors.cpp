// A mirror is a plain bubble to all others, but takes another colour in play after every shot, and when a bat carries
// it off. An undo gives back the colour that it had.
#include "level/specials/Mirrors.h"

#include <algorithm>

#include "engine/draw/SpriteRenderer.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Tween.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelData.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

namespace {

// As long as kLeaving, so the mirror takes its new colour at about the moment the small bubble has
// slid out.
constexpr double kFadeOut = 0.33, kFadeIn = 0.2;
// Longer than kFadeOut, so the launcher is looked at after the mirrors have taken their colours.
constexpr double kUntilLauncherFollows = 0.4;

// Of the small bubble in its glass.
constexpr double kInnerSize = 0.75, kBornSize = 0.4;
constexpr double kLeaving = 0.33, kComing = 0.4;

void TakeOtherColor(Ball& mirror) {
  if (mirror.destroyed) return;
  ItemColor color = BallManager::instance()->GetDiffrentColorInGame(mirror.ItemKind->color);
  creatorBall::Instance()->ChangeBallColorWithoutAttach(mirror, color);
}

// The colour that a mirror gave up may have been the last of its kind.
void RecolorLauncher() {
  mainscript& level = *mainscript::Instance();
  ItemColor before = level.launcher->GetLaunchBallColor();
  level.ReSetShootBallsColor();
  // The launcher's change is shown only if the reset really gave its bubble another colour.
  if (level.launcher->GetLaunchBallColor() != before) level.launcher->ReChangeMirrorBall();
}

// A colour of the level, or none before there is one.
bool RecolorMirror(Ball& ball) {
  const std::vector<ItemColor>& colors = *LevelData::colorsDict;
  // False tells RegisterMirror to try again later.
  if (colors.empty()) return false;
  creatorBall::Instance()->ChangeBallColorWithoutAttach(ball, chance.Pick(colors));
  return true;
}

}  // namespace

void BallManager::RegisterMirror(Ball& ball) {
  ball.isSpecialBall = hasMirror = true;
  // Registering a bubble twice keeps one entry, but draws a colour again.
  if (!std::ranges::count(mirrorBalls, Ref<Ball>(ball))) mirrorBalls.push_back(ball);
  if (RecolorMirror(ball)) return;
  // The colours may not be loaded yet, so one more try follows after a delay. The Ref shows
  // whether the bubble still exists by then.
  CoroutineManager::StartFrameDelayedCoroutine([mirror = Ref<Ball>(ball)] {
    if (mirror) RecolorMirror(*mirror);
  });
}

void BallManager::RefreshAllMirrorBall() {
  if (!hasMirror) return;
  // The loop runs over a copy, so changes to mirrorBalls don't disturb it. Mirrors already in
  // hasChangeMirror, such as one recoloured earlier by itself, are passed over.
  for (auto& mirror : BallList(mirrorBalls)) {
    if (mirror && !std::ranges::count(hasChangeMirror, mirror)) ChangeMirrorBallColor(*mirror);
  }
  CallAfter("RecolorLauncher", kUntilLauncherFollows, RecolorLauncher);
}

void BallManager::ChangeMirrorBallColor(Ball& targetBall) {
  // These mirrors are not listed as changed, so a later call can still take them.
  if (targetBall.destroyed || targetBall.falling || !targetBall.isLook) return;
  hasChangeMirror.push_back(targetBall);
  // With isfall set, the colour changes at once, without fade, sound or swap.
  if (targetBall.isfall) return TakeOtherColor(targetBall);
  if (auto* frame = targetBall.object->GetBelow<MirrorBallControl>()) frame->PlayShineSwitch();
  Mechanics::PlayOnce(AudioKind::MirrorTurn);
  // The colour changes while the bubble is invisible. It may have begun to fall during the fade:
  // then it keeps its colour, but still fades in so as not to stay unseen.
  FadeTo(targetBall.BallSpr(), 0, kFadeOut).OnDone(&targetBall, [&targetBall] {
    FadeTo(targetBall.BallSpr(), 1, kFadeIn);
    if (!targetBall.falling) TakeOtherColor(targetBall);
  });
}

// ----- how it looks

void MirrorBallControl::Wake() {
  Ball* parent = object->GetAbove<Ball>();
  // Without a bubble above it there is nothing to follow, and the sprite stays as it is.
  if (!parent) return;
  parent->itemKindChangeEvent.Add(this, [this](const ItemKindRef& kind) { FollowItemKindChange(kind); });
  FollowItemKindChange(parent->ItemKind);
}

void MirrorBallControl::FollowItemKindChange(const ItemKindRef& targetItemKind) {
  // A null kind leaves the last sprite in place.
  if (targetItemKind) selfTargetBall->sprite = targetItemKind->sprite;
}

void MirrorBallControl::PlayShineSwitch() {
  const char* animation = "active1";
  for (auto& frame : manualUpdateSkeletonAnimations) {
    frame->ActiveSkeletonAnimation(true);
    TrackRef swing = frame->object->Get<Skeleton>()->Play(std::exchange(animation, "active2"));
    swing->completed.Add(this, [frame](TrackEntry&) { frame->ActiveSkeletonAnimation(false); });
  }
  // A second switch during a swap starts it anew, so two routines never move the same small
  // bubble.
  StopAllRoutines();
  StartRoutine(SwapInnerBall());
}

Routine MirrorBallControl::SwapInnerBall() {
  Ref<Object> inner = selfTargetBall->object;
  KillTweens(inner.Get());
  ScaleTo(inner.Get(), kInnerSize, kLeaving);
  co_await MoveLocalTo(inner.Get(), targetPlace->LocalPosition(), kLeaving);
  // The jump to the start happens out at the leaving place. From there it grows from 0.4 to 0.75
  // on its way to the middle, and the whole swap takes 0.73 seconds.
  inner->SetLocalPosition(bornPosition->LocalPosition());
  inner->SetLocalScale(kBornSize);
  ScaleTo(inner.Get(), kInnerSize, kComing);
  co_await MoveLocalTo(inner.Get(), middlePosition->LocalPosition(), kComing);
  // The shine waits until the small bubble rests in the middle.
  PlayShine();
}

void MirrorBallControl::PlayShine() { shine->Play(); }

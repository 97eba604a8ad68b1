// A mirror takes another colour after every shot.
#include <algorithm>

#include "engine/draw/SpriteRenderer.h"
#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/specials/MirrorBallControl.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kFadeOut = 0.33, kFadeIn = 0.2;
// Longer than the fade-out of 0.33, so the mirrors have their new colours by the time the launcher
// looks at the board.
constexpr double kUntilLauncherFollows = 0.4;

void TakeOtherColor(Ball& mirror) {
  // The bubble may have burst during the fade-out.
  if (mirror.destroyed) return;
  ItemColor color = BallManager::instance()->GetDiffrentColorInGame(mirror.ItemKind->color);
  creatorBall::Instance()->ChangeBallColorWithoutAttach(mirror, color);
}

// The colour that a mirror gave up may have been the last of its kind.
void RecolorLauncher() {
  mainscript& level = *mainscript::Instance();
  ItemColor before = level.launcher->GetLaunchBallColor();
  level.ReSetShootBallsColor();
  // The launcher's mirror follows only if the reset really gave the shot another colour.
  if (level.launcher->GetLaunchBallColor() != before) level.launcher->ReChangeMirrorBall();
}

}  // namespace

void BallManager::RefreshAllMirrorBall() {
  if (!hasMirror) return;
  // Goes through a copy, so the loop does not depend on mirrorBalls staying unchanged. Mirrors in
  // hasChangeMirror have had their turn and are passed over.
  for (auto& mirror : BallList(mirrorBalls)) {
    if (mirror && !std::ranges::count(hasChangeMirror, mirror)) ChangeMirrorBallColor(*mirror);
  }
  CallAfter("RecolorLauncher", kUntilLauncherFollows, RecolorLauncher);
}

void BallManager::ChangeMirrorBallColor(Ball& targetBall) {
  if (targetBall.destroyed || targetBall.falling || !targetBall.isLook) return;
  hasChangeMirror.push_back(targetBall);
  // A mirror cut loose has no time for a show and takes its colour at once.
  if (targetBall.isfall) return TakeOtherColor(targetBall);
  if (auto* frame = targetBall.object->GetBelow<MirrorBallControl>()) frame->PlayShineSwitch();
  Mechanics::PlayOnce(AudioKind::MirrorTurn);
  // The colour changes while the bubble is fully transparent, so the switch is not seen. The
  // fade-in begins in the same callback and shows the new colour.
  FadeTo(targetBall.BallSpr(), 0, kFadeOut).OnDone(&targetBall, [&targetBall] {
    FadeTo(targetBall.BallSpr(), 1, kFadeIn);
    if (!targetBall.falling) TakeOtherColor(targetBall);
  });
}

// A black hole swallows each plain shot that lands beside it. The second one turns it into a bubble with a power, or a
// ring; the turn waits for that. The number that it has swallowed is its bubble's state, by which an undo knows it.
#include "level/specials/BlackHoles.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kSwallowing = 0.2, kSwallowedSize = 0.5;
constexpr int kHoleIsFull = 2;
constexpr double kUntilHoleBursts = 0.3, kUntilReplaced = 0.1;
constexpr int kHoleResults[] = {6, 10, 16, 25, 26, 27, 34, 35, 36, 37, 43, 55, 21};  // places in the catalogue

constexpr double kFullShine = 2, kSwelling = 0.2;

Routine Transform(Ref<Ball> hole) {
  ItemKindRef kind = LevelEditorBase::THIS()->Item(chance.Pick(kHoleResults));
  co_await Seconds(kUntilHoleBursts);
  if (!Mechanics::Stands(hole)) co_return;
  Ref<Square> cell = hole->square();
  hole->destroy();
  co_await Seconds(kUntilReplaced);
  if (Mechanics::Fill(*cell, kind) && kind->color == ItemColor::None) {
    mainscript::Instance()->launcher->ReChangeMirrorBall();
  }
  Mechanics::SettleBoard();
}

Routine Swallow(Ref<Ball> hole, Ref<Ball> shot) {
  SoundBase::Instance()->PlaySound(AudioKind::BlackHoleGulp);
  MoveTo(shot->object, hole->object->Position(), kSwallowing).SetEase(Ease::InSine);
  ScaleTo(shot->object, kSwallowedSize, kSwallowing).SetEase(Ease::InSine);
  co_await Seconds(kSwallowing);
  mainscript::Instance()->shot.newBall2 = nullptr;
  if (!Mechanics::Stands(shot)) co_return;
  shot->isDontShowDestroyEffect = true;
  shot->destroy();
  auto* whirl = Mechanics::Stands(hole) ? hole->object->GetBelow<BlackHoleBall>() : nullptr;
  if (!whirl) co_return;
  whirl->SetSuckCountState(whirl->suckBallCount + 1);
  if (whirl->suckBallCount >= kHoleIsFull) co_await Transform(hole);
}

}  // namespace

void BallManager::BlackHoleSuck(Ball& blackHole, Ball& shot) { Mechanics::HoldTurn(Swallow(blackHole, shot)); }

// ----- how it looks

void BlackHoleBall::SetSuckCountState(int state) {
  suckBallCount = state;
  if (state >= 1) {
    if (hungry) Destroy(hungry->object);
    fed->Play();
  }
  if (Object* shine = state >= 2 ? fed->object->Find("shine") : nullptr) ScaleTo(shine, kFullShine, kSwelling);
  if (Ball* ball = object->GetAbove<Ball>(); ball && !ball->isfall) ball->ballState = state;
}

// ----- after an undo

void BlackHoleBall::GiveBack(Ball& ball, int state) {
  if (auto* hole = ball.object->GetBelow<BlackHoleBall>()) hole->SetSuckCountState(state);
}

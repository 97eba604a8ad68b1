#include "level/around/lessons/ReflectionGuide.h"

#include <algorithm>
#include <cmath>

#include "engine/text/LocalizedText.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/launcher/DrawLine.h"
#include "level/plan/GameEvent.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kSwingSeconds = 1.2;  // each way
constexpr double kLinger = 1.5;        // it would swing so much too far, and rests at the wall meanwhile
constexpr double kRise = 0.55;         // of the shot, for each unit that it flies sideways

// From straight up to the left wall and back.
Vec3 AimAfter(double seconds) {
  Vec3 start = mainscript::Instance()->launcher->GetLaunchStartPosition();
  double toWall = start.x - creatorBall::Instance()->GetSquare(0, 0)->object->Position().x;
  double part = std::min(1.0, kLinger * (1 - std::cos(seconds / kSwingSeconds * kPi)) / 2);
  return start + Vec3{-part * toWall, kRise * toWall, 0};
}

}  // namespace

void ReflectionGuide::Begin(const std::string& term) {
  tipsText->SetTerm(term);
  StartRoutine(Demonstrate());
}

Routine ReflectionGuide::Demonstrate() {
  mainscript& level = *mainscript::Instance();
  co_await Until([&level] { return GameEvent::State() == GameState::Playing && level.lauchingBall(); });
  ShowGuideBg(false);
  look->SetActive(true);
  IsTouch = false;
  IsGuiding = DrawLine::Instance()->draw = true;
  for (double seconds = 0; IsGuiding; seconds += Time::Delta()) {
    CurrentGuidePos = AimAfter(seconds);
    hand->SetPosition(CurrentGuidePos);
    co_await NextFrame();
    IsTouch = Input::PointerPressed() && !Input::IsOverUI();
    if (!IsTouch) continue;
    IsGuiding = false;
    level.launcher->TakeNoTap();
  }
  look->SetActive(false);
  HideGuideBg(false);
}

void ReflectionGuide::Fade(bool shown, bool delayed) {
  constexpr double kSeconds = 0.3, kDelay = 0.5;
  if (!background || (!shown && !background->object->Active())) return;
  KillTweens(background->object);  // the end of an earlier one would switch off what is shown again
  if (shown && !background->object->Active()) {
    background->SetTint(background->Tint().WithAlpha(0));
    background->object->SetActive(true);
  }
  Tween fade = FadeTo(background.Get(), shown ? darkness : 0, kSeconds).SetDelay(delayed ? kDelay : 0);
  if (!shown) fade.OnDone([dark = Ref(background->object)] { SetActive(dark, false); });
}

#include "engine/app/Frame.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/draw/Drawing.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/services/Adverts.h"
#include "engine/services/MainThread.h"
#include "engine/sound/Sound.h"
#include "engine/time/FastForward.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Input.h"
#include "engine/ui/Layout.h"

namespace {

void FixedSteps() {
  while (Time::TakeFixedStep()) {
    World::Get().RunFixedStep();
    RoutineRunner::Get().RunFixedStep();
  }
}

void RunSteps(double seconds, double longestScaled) {
  double scaled = Adverts::OnShow() ? 0 : std::min(seconds * Time::Scale(), longestScaled);
  Time::BeginFrame(FastForward::isUnseen ? 0 : seconds, scaled);
  Scenes::Step();
  MainThread::Step();
  Input::Step();
  World::Get().RunStarts();
  FixedSteps();
  World::Get().RunFrame();
  World::Get().RunDelayedCalls();
  RoutineRunner::Get().RunFrame();
  Tweens::Step();
  World::Get().RunLateFrame();
  Sound::Step();
  World::Get().RunDestroys();
  Layout::Step();
  Drawing::StepVisibility();
  if (!FastForward::isUnseen) Drawing::StepPicture();
  RoutineRunner::Get().RunEndOfFrame();
  World::Get().FreeMemory();
}

}  // namespace

void RunFrame(double seconds, double longestScaled) {
  App::StartAfreshIfAsked();
  for (int unseen = 0; unseen < FastForward::kUnseenFrames && FastForward::isOn && !FastForward::isHeld; ++unseen) {
    FastForward::isUnseen = true;
    RunSteps(seconds, longestScaled);
    FastForward::isUnseen = false;
  }
  RunSteps(seconds, longestScaled);
}

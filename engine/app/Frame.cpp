#include "engine/app/Frame.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/draw/Drawing.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/services/Adverts.h"
#include "engine/services/MainThread.h"
#include "engine/sound/Sound.h"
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

constexpr FrameStep kSteps[] = {
    {"scene switch", Scenes::Step},
    {"replies", MainThread::Step},
    {"input", Input::Step},
    {"starts", [] { World::Get().RunStarts(); }},
    {"fixed steps", FixedSteps},
    {"frame calls", [] { World::Get().RunFrame(); }},
    {"delayed calls", [] { World::Get().RunDelayedCalls(); }},
    {"routines", [] { RoutineRunner::Get().RunFrame(); }},
    {"tweens", Tweens::Step},
    {"late calls", [] { World::Get().RunLateFrame(); }},
    {"sound", Sound::Step},
    {"destroys", [] { World::Get().RunDestroys(); }},
    {"layout", Layout::Step},
    {"visibility", Drawing::StepVisibility},
    {"picture", Drawing::StepPicture},
    {"end-of-frame waits", [] { RoutineRunner::Get().RunEndOfFrame(); }},
    {"memory", [] { World::Get().FreeMemory(); }},
};

}  // namespace

std::span<const FrameStep> FrameSteps() { return kSteps; }

void RunFrame(double seconds, double longestScaled) {
  App::StartAfreshIfAsked();
  Time::BeginFrame(seconds, Adverts::OnShow() ? 0 : std::min(seconds * Time::Scale(), longestScaled));
  for (const FrameStep& step : kSteps) step.run();
}

#include "engine/app/App.h"

#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/app/Frame.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/services/Adverts.h"
#include "engine/services/MainThread.h"
#include "engine/sound/Sound.h"
#include "engine/store/Preferences.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Input.h"

namespace {

constexpr double kLongestFrame = 0.1;  // a measured frame is cut here, so that a hiccup doesn't leap through play

struct State {
  bool exiting = false;
  bool askedToExit = false;
  int code = 0;
  int frameRate = 60;
  double frameLength = 0;
  Signal<bool> paused, focused;
  Signal<> quitting, exitAsked;
  std::string afreshIn;
  std::function<void()> meanwhile;
};
StaticObject<State> state;

// Fresh memory takes longer than what is drawn into it. So what is freed waits for the next frame, in one reserve for
// all threads, and only large blocks go back to the system at once.
void SetUpMemory() {
  constexpr int kLargeBlock = 512 * 1024, kReserve = 8 * 1024 * 1024;  // bytes
  mallopt(M_ARENA_MAX, 1);
  mallopt(M_MMAP_THRESHOLD, kLargeBlock);
  mallopt(M_TRIM_THRESHOLD, kReserve);
}

void ForgetAll() {
  App::Finish();
  RoutineRunner::Get().Clear();
  Tweens::Restart();
  Sound::Restart();
  Input::Restart();
  MainThread::Restart();
  ResetNode::ResetAll();
  World::Get().FreeMemory();
  Time::Restart();
}

}  // namespace

Signal<bool>& App::Paused() { return state->paused; }
Signal<bool>& App::Focused() { return state->focused; }
Signal<>& App::Quitting() { return state->quitting; }
Signal<>& App::ExitAsked() { return state->exitAsked; }
int App::FrameRate() { return state->frameRate; }
void App::SetFrameRate(int framesPerSecond) { state->frameRate = std::max(1, framesPerSecond); }
void App::SetFrameLength(double seconds) { state->frameLength = std::max(0.0, seconds); }
bool App::IsExiting() { return state->exiting; }

void App::Exit(int code) {
  state->exiting = true;
  state->code = code;
}

void App::AskToExit() {
  if (std::exchange(state->askedToExit, true) || !state->exitAsked.HasListeners()) return Exit();
  state->exitAsked.Raise();
}

void App::Pause(bool paused) {
  Sound::Pause(paused || Adverts::OnShow());
  state->paused.Raise(paused);
  World::Get().TellPause(paused);
  if (paused) Preferences::Save();
}

void App::Focus(bool focused) {
  if (!focused) Input::CancelAll();  // where they go up may not be told
  state->focused.Raise(focused);
  World::Get().TellFocus(focused);
}

void App::Start(const Options& options) {
  SetUpMemory();
  if (!options.window || !Window::Open(options.width, options.height)) Screen::SetSize(options.width, options.height);
  Scenes::Load(options.scene);
}

int App::Run() {
  using Clock = std::chrono::steady_clock;
  auto last = Clock::now(), due = last;
  while (!IsExiting()) {
    std::this_thread::sleep_until(due);
    auto now = Clock::now();
    double measured = std::chrono::duration<double>(now - last).count();
    state->frameLength > 0 ? RunFrame(state->frameLength, state->frameLength) : RunFrame(measured, kLongestFrame);
    last = now;
    // Counted from when it was due: a sleep always lasts a little longer, and that must not add up.
    due = std::max(due + Clock::duration(std::chrono::seconds(1)) / FrameRate(), now);
  }
  int code = state->code;
  Finish();
  Window::Close();
  return code;
}

void App::Finish() {
  state->quitting.Raise();
  World::Get().TellQuit();
  Preferences::Save();
  World::Get().Clear();
  Preferences::Save();  // some write once more when they are destroyed
}

void App::Restart(const Options& options) {
  ForgetAll();
  Start(options);
}

void App::StartAfresh(std::string scene, std::function<void()> meanwhile) {
  state->afreshIn = std::move(scene);
  state->meanwhile = std::move(meanwhile);
}

void App::StartAfreshIfAsked() {
  if (!state->meanwhile) return;
  std::string scene = state->afreshIn;
  std::function<void()> meanwhile = state->meanwhile;
  int width = Screen::Width(), height = Screen::Height();
  Rect safeArea = Screen::SafeArea();
  ForgetAll();
  Screen::SetSize(width, height);  // the screen is still the same, and tells of no change
  Screen::SetSafeArea(safeArea);
  Guarded("starting afresh", meanwhile);
  Scenes::Load(scene);
}

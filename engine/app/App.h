// The running program: its start, its loop, its end, and a restart in place.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Signal.h"

namespace App {

struct Options {
  std::string scene = "menu";
  bool window = true;               // without one the program runs all the same
  int width = 1080, height = 1920;  // of the window, or of the pictures taken without one
};

// Types must be registered before.
void Start(const Options& options);
// Frames until Exit is called or the window is closed; then the way out. Answers the exit code.
int Run();

void Exit(int code = 0);
bool IsExiting();
// The player or the system wants the program to end, by closing its window for one: who listens ends it in his own way.
// Without a listener, and when asked again, it ends at once.
void AskToExit();
Signal<>& ExitAsked();
// Leaves the last frame: components and listeners hear of it, all objects go, everything is saved.
void Finish();
// As if the program had been ended and started again: only what was saved is left.
void Restart(const Options& options);
// The same from within the game, before the next frame. `meanwhile` runs when nothing of the game does.
void StartAfresh(std::string scene, std::function<void()> meanwhile);
void StartAfreshIfAsked();  // the frame's first step

int FrameRate();
void SetFrameRate(int framesPerSecond);
// Every frame then counts as so many seconds, however long it takes: for who makes pictures of it. 0: as measured.
void SetFrameLength(double seconds);

// From the system, or from a test.
void Pause(bool paused);
void Focus(bool focused);
Signal<bool>& Paused();
Signal<bool>& Focused();
Signal<>& Quitting();

}  // namespace App

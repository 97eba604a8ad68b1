// The program's window, its events, and the device that draws into it.
#pragma once

#include <functional>

union SDL_Event;

namespace Window {

// False, with a log line, when there is no screen; the program then runs without a window.
bool Open(int width, int height);
void Close();
bool IsOpen();

// Takes what happened since the last call. Closing, a new size, focus and pause are handled here; fingers, the mouse,
// the wheel and keys go to the call. Their places are in the window's units: ToPixels gives screen pixels.
void TakeEvents(const std::function<void(const SDL_Event&)>& input);
double PixelsPerUnit();

}  // namespace Window

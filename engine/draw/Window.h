// The program's window, its events, and the device that draws into it.
#pragma once

#include <functional>
#include <string_view>

union SDL_Event;

namespace Window {

// In the proportions of this size, as large as the display allows. False, with a log line, when there is no screen.
bool Open(int width, int height);
void Close();
// Takes this size in pixels, if it is open, and answers what it has become.
void FitTo(int& width, int& height);
bool IsOpen();
void SetIcon(std::string_view svg);  // by which the system shows it
// Hears of the system's wish to end the program, also without a window.
void ListenToSystem();

// Takes what happened since the last call. Closing, a new size, focus and pause are handled here; fingers, the mouse,
// the wheel and keys go to the call, with places in the screen's pixels.
void TakeEvents(const std::function<void(const SDL_Event&)>& input);

// In a box of the system's, until it is clicked away: for why the game can't start.
void Alert(const char* text);

}  // namespace Window

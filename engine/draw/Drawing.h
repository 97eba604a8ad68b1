// Which things the cameras see, and the picture of them.
#pragma once

#include <string>

namespace Drawing {

// Tells components when they become visible or invisible; also without a window.
void StepVisibility();
// Draws the frame, if there is something to draw on.
void StepPicture();

// Writes what the cameras see now as a PNG of the screen's size, with or without a window. False when it can't.
bool SavePicture(const std::string& path);

}  // namespace Drawing

// Which things the cameras see, and the picture of them.
#pragma once

namespace Drawing {
// Tells components when they become visible or invisible; also without a window.
void StepVisibility();
// Draws the frame, if there is something to draw on.
void StepPicture();
}  // namespace Drawing

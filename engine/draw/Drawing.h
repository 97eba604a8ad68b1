// Which things the cameras see, and the picture of them.
#pragma once

#include <string>

#include "engine/core/Asset.h"

class Texture;

namespace Drawing {

// Tells components when they become visible or invisible; also without a window.
void StepVisibility();
// Draws the frame, if there is something to draw on.
void StepPicture();

// Writes what the cameras see now as a PNG of the screen's size, with or without a window. False when it can't.
bool SavePicture(const std::string& path);
// What the cameras see now, small and out of focus: to lie behind a panel.
Asset<Texture> CaptureBlurred();

// Nothing in the game calls these.
size_t TextureBytes();  // on the drawing device, for sprites

}  // namespace Drawing

// The size of what the player sees, in pixels: of the window, or without one of the pictures taken.
#pragma once

#include "engine/core/Math.h"
#include "engine/core/Signal.h"

// What pictures and layouts are made for. A taller screen adds height, a wider one width.
constexpr double kDesignWidth = 1080, kDesignHeight = 1920;

namespace Screen {

int Width();
int Height();
// A window takes that size too, as far as its display allows.
void SetSize(int width, int height);
// The part without notches and rounded corners, in pixels from the bottom left.
Rect SafeArea();
void SetSafeArea(const Rect& area);
// Once for each change of the size or the safe area.
Signal<>& Changed();

}  // namespace Screen

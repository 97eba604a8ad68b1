// Fingers, the mouse and the back key, as this frame sees them.
#pragma once

namespace Input {
void Step();
void Restart();
}  // namespace Input

// Changes a value over time: moves, turns, fades.
#pragma once

namespace Tweens {
void Step();
void Restart();
}  // namespace Tweens

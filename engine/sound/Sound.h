// What is heard. Whether a sound still plays is told by the frame clock, with or without a device.
#pragma once

namespace Sound {
void Step();
void Restart();
}  // namespace Sound

// Hands a call from any thread to the main thread, which runs it at the start of its next frame.
#pragma once

#include <functional>

namespace MainThread {
void Post(std::function<void()> call);
void PostLater(double realSeconds, std::function<void()> call);
void Step();
void Restart();  // forgets what waits
}  // namespace MainThread

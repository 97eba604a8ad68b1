// For what a popup leaves on the screen as it closes, such as a gift on its way.
#pragma once

#include <functional>

// The next popup waits until the call that this returns, which runs `then` first.
std::function<void()> HoldNextPopup(std::function<void()> then = nullptr);

// Runs calls beside the main thread, on a few threads that wait for work. They must not touch objects or components.
#pragma once

#include <functional>

namespace Workers {
void Run(std::function<void()> call);
}  // namespace Workers

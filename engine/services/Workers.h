// Runs calls beside the main thread, on a few threads that wait for work. They must not touch objects or components.
#pragma once

#include <functional>

namespace Workers {

void Run(std::function<void()> call);

// Before all others, since somebody waits for it. He had better help: he runs one such call himself, if any is left.
void RunFirst(std::function<void()> call);
bool Help();

}  // namespace Workers

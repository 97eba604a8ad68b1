// Gives every rectangle of the interface its place.
#pragma once

namespace Layout {
void Step();
}  // namespace Layout

/*
 * Holds one screen size and an optional safe area for the whole program, and raises a signal once
 * new values are stored, so listeners read the new ones.
 */
#include "engine/draw/Screen.h"

#include <algorithm>
#include <optional>

#include "engine/core/Static.h"
#include "engine/draw/Window.h"

namespace {
struct State {
  int width = static_cast<int>(kDesignWidth), height = static_cast<int>(kDesignHeight);
  std::optional<Rect> safeArea;
  Signal<> changed;
};
StaticObject<State> state;
}  // namespace

int Screen::Width() { return state->width; }
int Screen::Height() { return state->height; }
Signal<>& Screen::Changed() { return state->changed; }

Rect Screen::SafeArea() {
  return state->safeArea.value_or(Rect{0, 0, static_cast<double>(Width()), static_cast<double>(Height())});
}

void Screen::SetSafeArea(const Rect& area) {
  state->safeArea = area;
  state->changed.Raise();
}

void Screen::SetSize(int width, int height) {
  width = std::max(1, width);
  height = std::max(1, height);
  // Comes before the comparison, so the window is fitted even when the size stays the same.
  Window::FitTo(width, height);
  if (width == state->width && height == state->height) return;
  state->width = width;
  state->height = height;
  // It was measured for the old size; until a new one is set, the whole screen counts.
  state->safeArea.reset();
  state->changed.Raise();
}

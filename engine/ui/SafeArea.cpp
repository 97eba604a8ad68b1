#include "engine/ui/SafeArea.h"

#include "engine/draw/Screen.h"

namespace {
constexpr double kMore = 1.1;  // of a strip, for a backdrop: a banner may have made the rectangle above it lower
}

void SafeArea::OnEnable() {
  Apply();
  Screen::Changed().RemoveOwner(this);
  Screen::Changed().Add(this, [this] { Apply(); });
}

void SafeArea::Apply() {
  Rect safe = Screen::SafeArea();
  Rect screen{0, 0, static_cast<double>(Screen::Width()), static_cast<double>(Screen::Height())};
  const Rect &own = reachesOut ? screen : safe, &parent = reachesOut ? safe : screen;
  auto part = [&](double x, double y) { return Vec2{(x - parent.x) / parent.width, (y - parent.y) / parent.height}; };
  Vec2 from = part(own.x, own.y), to = part(own.Right(), own.Top()), whole{1, 1};
  UIRect& rect = object->GetOrAdd<UIRect>();
  reachesOut ? rect.SetAnchors(from * kMore, whole + (to - whole) * kMore) : rect.SetAnchors(from, to);
  rect.SetAnchoredPosition({});
  rect.SetSizeDelta({});
}

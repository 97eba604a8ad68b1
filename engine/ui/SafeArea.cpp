#include "engine/ui/SafeArea.h"

#include "engine/draw/Screen.h"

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
  UIRect& rect = object->GetOrAdd<UIRect>();
  rect.SetAnchors(part(own.x, own.y), part(own.Right(), own.Top()));
  rect.SetAnchoredPosition({});
  rect.SetSizeDelta({});
}

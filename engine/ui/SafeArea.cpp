#include "engine/ui/SafeArea.h"

#include "engine/draw/Screen.h"

void SafeArea::OnEnable() {
  Apply();
  Screen::Changed().RemoveOwner(this);
  Screen::Changed().Add(this, [this] { Apply(); });
}

void SafeArea::Apply() {
  Rect safe = Screen::SafeArea();
  double width = Screen::Width(), height = Screen::Height();
  UIRect& rect = object->GetOrAdd<UIRect>();
  rect.SetAnchors({safe.x / width, safe.y / height}, {safe.Right() / width, safe.Top() / height});
  rect.SetAnchoredPosition({});
  rect.SetSizeDelta({});
}

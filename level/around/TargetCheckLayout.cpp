#include "level/around/TargetCheckLayout.h"

#include "engine/ui/UIRect.h"

void TargetCheckLayout::ActiveOnce() {
  if (checkTarget && checkTarget->Active()) return;
  for (size_t i = 0; i < rectUI.size() && i < replaceHeight.size(); ++i) rectUI[i]->SetHeight(replaceHeight[i]);
  SetEnabled(false);
}

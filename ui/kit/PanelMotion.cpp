#include "ui/kit/PanelMotion.h"

#include "engine/objects/Object.h"
#include "engine/time/Animator.h"

double PanelMotion::Close(Object& panel) {
  double seconds = 0;
  for (Animator* animator : panel.GetAllBelow<Animator>()) {
    if (!animator->triggers.contains("isClose")) continue;
    animator->SetTrigger("isClose");
    seconds = kCloseSeconds;
  }
  return seconds;
}

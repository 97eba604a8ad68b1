#include "ui/kit/PanelMotion.h"

#include "engine/objects/Object.h"
#include "engine/time/Animator.h"

namespace {

constexpr const char* kCloses = "isClose";

}  // namespace

double PanelMotion::Close(Object& panel) {
  double seconds = 0;
  for (Animator* animator : panel.GetAllBelow<Animator>()) {
    if (!animator->triggers.contains(kCloses)) continue;
    animator->SetTrigger(kCloses);
    seconds = kCloseSeconds;
  }
  return seconds;
}

bool PanelMotion::IsOnItsWay(const Object& part) {
  for (const Object* at = &part; at; at = at->Parent()) {
    auto* animator = at->Get<Animator>();
    if (animator && animator->triggers.contains(kCloses) && animator->IsPlaying()) return true;
  }
  return false;
}

#include "ui/kit/PanelMotion.h"

#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "engine/time/Animator.h"
#include "engine/time/ClipPlayer.h"

namespace {

constexpr const char* kCloses = "isClose";

// The dark behind a popup outlasts it a little: where another one follows, the screen doesn't flash up between them.
void LeaveDark(const Object& popup) {
  if (!popup.Find("Shade") || !popup.Parent()) return;
  Object* dark = Instantiate(Assets::Load<Template>("UI/LeavingShade"), popup.Parent());
  dark->layer = popup.layer;
  dark->SetSiblingIndex(popup.SiblingIndex());
  auto* fades = dark->Get<ClipPlayer>();
  fades->ended.Add(fades, [dark = Ref(dark)](const std::string&) { Destroy(dark); });
}

}  // namespace

double PanelMotion::Close(Object& panel) {
  double seconds = 0;
  for (Animator* animator : panel.GetAllBelow<Animator>()) {
    if (!animator->triggers.contains(kCloses)) continue;
    animator->SetTrigger(kCloses);
    LeaveDark(*animator->object);
    seconds = kCloseSeconds;
  }
  return seconds;
}

bool PanelMotion::IsOnItsWay(const Object& part, double within) {
  for (const Object* at = &part; at; at = at->Parent()) {
    auto* animator = at->Get<Animator>();
    bool moves = animator && animator->triggers.contains(kCloses) && animator->IsPlaying();
    if (moves && animator->Seconds() < within) return true;
  }
  return false;
}

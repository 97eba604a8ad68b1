#include "ui/kit/Unhurried.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/time/FastForward.h"
#include "engine/time/Time.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/UIRect.h"
#include "ui/kit/PanelMotion.h"

namespace {

constexpr double kRead = PanelMotion::kOpenSeconds + Input::kDoubleTap;  // it stands, and a double tap is over

// By something else at its middle. A row's button that is scrolled half out of its list isn't.
bool IsCovered(const Object& button) {
  Canvas* canvas = Canvas::Above(&button);
  Camera* camera = canvas ? canvas->DrawnBy() : nullptr;
  if (!camera) return false;
  std::vector<PointerHit> hits = Pointers::At(camera->ToScreen(UIRect::Of(&button)->WorldRect().Center()));
  auto own = std::ranges::find_if(hits, [&](const PointerHit& hit) { return hit.object->IsBelow(&button); });
  return own != hits.end() && own != hits.begin();
}

}  // namespace

void Unhurried::OnEnable() {
  openSince_ = Time::RealNow();
  object->GetOrAdd<AlphaGroup>().interactive = false;  // a group's button doesn't turn grey
}

void Unhurried::Frame() {
  if (*FastForward::isUnseen) return;
  if (IsCovered(*object)) openSince_ = Time::RealNow();
  object->Get<AlphaGroup>()->interactive = Time::RealNow() - openSince_ >= kRead;
}

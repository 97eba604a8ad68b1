#include "engine/ui/Control.h"

#include "engine/time/Time.h"
#include "engine/ui/AlphaGroup.h"

namespace {
constexpr double kPressSeconds = 0.05, kReleaseSeconds = 0.12;
constexpr double kPressedLight = 0.9;
}  // namespace

bool Control::IsUsable() const { return interactive && EnabledAndActive() && AlphaGroup::AllowsUse(object); }

void Control::OnPointerDown(const PointerEvent&) { pressed_ = IsUsable(); }
void Control::OnPointerUp(const PointerEvent&) { pressed_ = false; }

void Control::Apply(DrawState& state) const {
  if (!interactive && greysOut) state.grey = true;
  if (pressed_ && pressedScale != 1) state.light *= kPressedLight;
}

void Control::Frame() {
  double to = pressed_ ? pressedScale : 1;
  if (part_ == to) return;
  double seconds = pressed_ ? kPressSeconds : kReleaseSeconds;
  ScaleBy(MoveToward(part_, to, (1 - pressedScale) * Time::RealDelta() / seconds));
}

// Whoever else changes the scale meanwhile has the last word.
void Control::ScaleBy(double part) {
  Vec3 now = object->LocalScale();
  bool isOurs = part_ != 1 && now.x == set_.x && now.y == set_.y;
  if (part_ == 1) own_ = now;
  if (part_ != 1 && !isOurs) {
    part_ = pressed_ ? pressedScale : 1;
    return;
  }
  part_ = part;
  set_ = part == 1 ? own_ : Vec3{own_.x * part, own_.y * part, own_.z};
  object->SetLocalScale(set_);
}

void Control::OnDisable() {
  pressed_ = false;
  if (part_ != 1) ScaleBy(1);
}

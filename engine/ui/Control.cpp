#include "engine/ui/Control.h"

#include "engine/time/Time.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Canvas.h"

namespace {

constexpr double kPressSeconds = 0.05, kReleaseSeconds = 0.12;
constexpr double kPressedLight = 0.9;
constexpr double kBackdrop = 0.8;  // of the screen's width and height

// A backdrop that takes touches stays as it is: all that lies on it would give way with it.
double PressedScaleOf(const Control& control) {
  UIRect* own = UIRect::Of(control.object);
  Canvas* canvas = Canvas::Above(control.object);
  if (!own || !canvas) return control.pressedScale;
  Rect at = own->WorldRect(), screen = canvas->Rectangle().WorldRect();
  bool isBackdrop = at.width >= screen.width * kBackdrop && at.height >= screen.height * kBackdrop;
  return isBackdrop ? 1 : control.pressedScale;
}

}  // namespace

bool Control::IsUsable() const { return interactive && EnabledAndActive() && AlphaGroup::AllowsUse(object); }

void Control::OnPointerDown(const PointerEvent&) { pressed_ = IsUsable(); }
void Control::OnPointerUp(const PointerEvent&) { pressed_ = false; }

void Control::Apply(DrawState& state) const {
  if (!interactive && greysOut) state.grey = true;
  if (pressed_ && PressedScaleOf(*this) != 1) state.light *= kPressedLight;
}

void Control::Frame() {
  double to = pressed_ ? PressedScaleOf(*this) : 1;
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

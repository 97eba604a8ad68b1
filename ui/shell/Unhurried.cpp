#include "ui/shell/Unhurried.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/time/Time.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/UIRect.h"
#include "ui/shell/TapKeeper.h"

namespace {

constexpr double kBeside = 0.05;  // of the screen's width, around the button
constexpr float kPale = 0.5;
constexpr double kRevives = 0.15;  // seconds

}  // namespace

void Unhurried::OnEnable() {
  shownAt_ = Time::RealNow();
  if (Button* button = object->GetAbove<Button>()) button_ = button->object->GetOrAdd<AlphaGroup>();
  if (!button_) return;
  button_->interactive = false;
  isAwaited_ = false;
  isPale_ = HasJustBeenTapped();
  price_ = object->GetOrAdd<AlphaGroup>();
  price_->alpha = isPale_ ? kPale : 1;
}

void Unhurried::Frame() {
  if (!button_) return;
  // A tap counts as it began. That it follows another one there may be news: after a long frame they come one by one.
  bool isInATap = Input::PointerHeld() || Input::PointerReleased();
  if (!isInATap || (Input::PointerPressed() && HasJustBeenTapped())) {
    bool isNoticed = Time::RealNow() - std::max(shownAt_, TapKeeper::LastSeen()) >= TapKeeper::kNotices;
    isPale_ = HasJustBeenTapped() || (isPale_ && (!isNoticed || IsBelowWhatPlays()));
    button_->interactive = isNoticed && !isPale_;
    price_->alpha = MoveToward(price_->alpha, isPale_ ? kPale : 1, Time::RealDelta() * (1 - kPale) / kRevives);
  }
  if (Input::PointerHeld()) isAwaited_ = !isPale_ && IsPressedWhileGrey();
}

void Unhurried::OnDisable() {
  if (button_) button_->interactive = true;
  if (price_) price_->alpha = 1;
}

Camera* Unhurried::SeenBy() const {
  Canvas* canvas = Canvas::Above(object);
  return canvas ? canvas->DrawnBy() : nullptr;
}

bool Unhurried::IsPressedWhileGrey() const {
  return Pointers::Pressed() == button_->object && !button_->object->Get<Button>()->interactive;
}

bool Unhurried::HasJustBeenTapped() const {
  if (isAwaited_) return false;
  const Input::Tap& last = Input::LastTap();
  Camera* camera = Time::RealNow() - last.time < Input::kInARow ? SeenBy() : nullptr;
  if (!camera) return false;
  Rect box = UIRect::Of(button_->object)->WorldRect();
  double around = 2 * kBeside * Canvas::Above(object)->Rectangle().WorldRect().width;
  return Rect::Around(box.Center(), box.Size() + Vec2{around, around}).Contains(camera->FromScreen(last.place));
}

bool Unhurried::IsBelowWhatPlays() const {
  Camera* camera = SeenBy();
  return camera && TapKeeper::IsAt(camera->ToScreen(UIRect::Of(button_->object)->WorldRect().Center()));
}

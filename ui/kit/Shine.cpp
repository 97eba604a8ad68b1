#include "ui/kit/Shine.h"

#include <cmath>

#include "engine/objects/Object.h"
#include "engine/time/Time.h"
#include "engine/ui/Control.h"
#include "engine/ui/Image.h"

namespace {
constexpr double kSweepSeconds = 0.7;
constexpr char kEffect[] = "Shiny";
}  // namespace

void Shine::OnDisable() {
  if (Image* image = object->Get<Image>(); image && image->material.effect == kEffect) image->material = {};
}

void Shine::Frame() {
  Image* image = object->Get<Image>();
  if (!image || !(image->material.IsPlain() || image->material.effect == kEffect)) return;
  time_ = std::fmod(time_ + Time::RealDelta(), every);
  double location = 1 - (every - time_) / kSweepSeconds;
  Control* control = object->Get<Control>();
  image->material = {};
  if (location < 0 || (control && !control->interactive)) return;
  image->material.effect = kEffect;
  image->material.numbers = {{"location", location}, {"width", 0.22}, {"rotation", 25}, {"brightness", 0.55}};
}

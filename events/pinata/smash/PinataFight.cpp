#include "events/pinata/smash/PinataFight.h"

#include <algorithm>

namespace {

constexpr double kBandFrom = 0.4, kBandTo = 0.6;  // around the middle of the bar
constexpr double kGain = 2, kGainInBand = 4;      // bars a second, each second
constexpr float kNeverCriticalTo = 0.3f, kNeverCriticalFrom = 0.7f;

}  // namespace

// ----- the pointer

void PinataPointer::Advance(double seconds) {
  double gone = rises_ ? place_ : 1 - place_;
  if (gone < kBandFrom) {
    speed_ += kGain * seconds;
  } else if (gone < kBandTo) {
    speed_ += kGainInBand * seconds;
  } else if (speed_ > originalSpeed_) {
    speed_ -= kGain * seconds;
  }
  gone += speed_ * seconds;
  if (gone >= 1) {
    place_ = rises_ ? 1 : 0;
    rises_ = !rises_;
    speed_ = originalSpeed_;
  } else {
    place_ = rises_ ? gone : 1 - gone;
  }
}

bool PinataPointer::ReachesTheMiddle(double seconds) const {
  PinataPointer next = *this;
  next.Advance(seconds);
  return (place_ - kMiddle) * (next.place_ - kMiddle) <= 0;
}

// ----- the strikes

PinataFight::PinataFight(const RoadHogPinataLevelData& pinata, int hitPoints, double scope)
    : pointer(pinata.movingSpeed),
      pinata_(pinata),
      hitPoints_(hitPoints > 0 ? std::min(hitPoints, pinata.hpPoint) : pinata.hpPoint),
      scope_(scope) {}

double PinataFight::Life() const { return static_cast<double>(hitPoints_) / pinata_.hpPoint; }

bool PinataFight::IsCritical() const {
  double place = pointer.Place();
  auto rounded = static_cast<float>(place);
  return rounded > kNeverCriticalTo && rounded < kNeverCriticalFrom && place > PinataPointer::kMiddle - scope_ &&
         place < PinataPointer::kMiddle + scope_;
}

PinataFight::Strike PinataFight::StrikePinata() {
  Strike strike{.isCritical = IsCritical()};
  hitPoints_ = std::max(0, hitPoints_ - (strike.isCritical ? kCriticalHit : kHit));
  ++strikes_;
  strike.hasSmashed = IsSmashed();
  if (!strike.hasSmashed) strike.reward = pinata_.RewardOfHit(strikes_);
  return strike;
}

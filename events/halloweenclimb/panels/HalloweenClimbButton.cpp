#include "events/halloweenclimb/panels/HalloweenClimbButton.h"

#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/halloweenclimb/rules/ClimbLadder.h"
#include "foundation/player/Note.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kBefore = 0.5, kShakes = 0.5, kDrains = 0.6;  // seconds
constexpr double kBy = 14;                                     // degrees
const Note<int> lastChances{"HalloweenClaimLastRetry"};        // as the button has last shown them

}  // namespace

bool HalloweenClimbButton::HasLost() const {
  int before = lastChances.Get();
  return before > ClimbLadder::Chances() || (before > 0 && before < ClimbLadder::Chances() && ClimbLadder::HasFallen());
}

void HalloweenClimbButton::Show(int onTheirWay) {
  int level = std::max(0, ClimbLadder::Level() - onTheirWay);
  if (!HasLost()) lastChances.Set(ClimbLadder::Chances());
  ring->fillAmount = static_cast<float>(
      ClimbLadder::PartOfWay(HasLost() && ClimbLadder::HasFallen() ? ClimbLadder::ShownLevel() : level));
  pumpkin->sprite = byChances.at(lastChances.Get() - 1);
}

void HalloweenClimbButton::SkipLoss() {
  lastChances.Set(ClimbLadder::Chances());
  Show(0);
}

Routine HalloweenClimbButton::ShowLoss(std::function<void()> done) {
  co_await Seconds(kBefore);
  SoundBase::Instance()->PlaySound(AudioKind::HalloweenClimb_IconMinus);
  lastChances.Set(ClimbLadder::Chances());
  pumpkin->sprite = byChances.at(lastChances.Get() - 1);
  co_await PunchAngle(pumpkin->object, kBy, kShakes);
  if (ClimbLadder::HasFallen()) {
    SoundBase::Instance()->PlaySound(AudioKind::HalloweenClimb_Refresh);
    co_await ValueTo(this, ring->fillAmount, 0, kDrains,
                     [this](double part) { ring->fillAmount = static_cast<float>(part); });
  }
  done();
}

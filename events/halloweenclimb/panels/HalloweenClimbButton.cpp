#include "events/halloweenclimb/panels/HalloweenClimbButton.h"

#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/halloweenclimb/rules/ClimbLadder.h"
#include "foundation/player/Note.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kBefore = 0.5, kShakes = 0.5, kDrains = 0.6;  // seconds
constexpr double kBy = 14;                                     // degrees
const Note<int> lastChances{"HalloweenClaimLastRetry"};        // as the button has last shown them; 0: not yet
const Note<bool> hasShownFall{"HalloweenClimbHasShownFall"};   // and the page hasn't yet

}  // namespace

bool HalloweenClimbButton::HasLost() const {
  return lastChances.Get() > ClimbLadder::Chances() || (ClimbLadder::HasFallen() && !hasShownFall.Get());
}

void HalloweenClimbButton::Show(int onTheirWay) {
  int level = std::max(0, ClimbLadder::Level() - onTheirWay);
  if (!ClimbLadder::HasFallen()) hasShownFall.Set(false);
  if (!HasLost() || lastChances.Get() == 0) lastChances.Set(ClimbLadder::Chances());
  ring->fillAmount = static_cast<float>(
      ClimbLadder::PartOfWay(HasLost() && ClimbLadder::HasFallen() ? ClimbLadder::ShownLevel() : level));
  pumpkin->sprite = byChances.at(lastChances.Get() - 1);
}

Routine HalloweenClimbButton::ShowLoss(std::function<void()> done) {
  co_await Seconds(kBefore);
  SoundBase::Instance()->PlaySound(AudioKind::HalloweenClimb_IconMinus);
  lastChances.Set(ClimbLadder::Chances());
  pumpkin->sprite = byChances.at(lastChances.Get() - 1);
  co_await PunchAngle(pumpkin->object, kBy, kShakes);
  if (ClimbLadder::HasFallen()) {
    hasShownFall.Set(true);
    SoundBase::Instance()->PlaySound(AudioKind::HalloweenClimb_Refresh);
    co_await ValueTo(this, ring->fillAmount, 0, kDrains,
                     [this](double part) { ring->fillAmount = static_cast<float>(part); });
  }
  done();
}

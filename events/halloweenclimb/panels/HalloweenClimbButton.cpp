#include "events/halloweenclimb/panels/HalloweenClimbButton.h"

#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/halloweenclimb/rules/ClimbLadder.h"
#include "foundation/player/Note.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kShakes = 0.5;                          // seconds
constexpr double kBy = 14;                               // degrees
const Note<int> lastChances{"HalloweenClaimLastRetry"};  // as the button has last shown them

}  // namespace

void HalloweenClimbButton::Show(int onTheirWay) {
  int level = std::max(0, ClimbLadder::Level() - onTheirWay), chances = ClimbLadder::Chances();
  ring->fillAmount = static_cast<float>(ClimbLadder::PartOfWay(level));
  pumpkin->sprite = byChances.at(chances - 1);
  int before = lastChances.Get();
  lastChances.Set(chances);
  if (before <= chances) return;
  SoundBase::Instance()->PlaySound(AudioKind::HalloweenClimb_IconMinus);
  PunchAngle(pumpkin->object, kBy, kShakes);
}

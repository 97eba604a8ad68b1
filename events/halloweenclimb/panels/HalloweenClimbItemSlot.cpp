#include "events/halloweenclimb/panels/HalloweenClimbItemSlot.h"

#include "engine/text/Text.h"
#include "events/halloweenclimb/rules/ClimbLadder.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

void HalloweenClimbItemSlot::Init(int lantern, int level) {
  selfIndex = lantern;
  HalloweenClimbTask task = ClimbLadder::Tasks()[lantern];
  titleText->content = Str(task.targetAmount);
  reward->InitItemSlotPanel(task.reward);
  RefreshType(level);
}

void HalloweenClimbItemSlot::RefreshType(int level) {
  bool isReached = selfIndex < ClimbLadder::Reached(level), isClaimed = ClimbLadder::IsClaimed(selfIndex);
  lit->SetActive(isReached);
  effect->SetActive(isReached && !isClaimed);
  claimBtn->SetActive(isReached && !isClaimed);
  reward->InitAllSoltComplete(isClaimed);
}

void HalloweenClimbItemSlot::OnClaimClick() {
  SoundBase::Instance()->PlaySound(AudioKind::HalloweenClimb_ActiveReward);
  ClimbLadder::Claim(selfIndex);
  RefreshType(ClimbLadder::Level());
}

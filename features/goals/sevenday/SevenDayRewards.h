// The rewards along the challenge's bar of feathers, and how far they have been given.
#pragma once

#include <optional>
#include <vector>

#include "economy/Rewards.h"
#include "foundation/plain/SevenDayTaskReward.h"

namespace SevenDayRewards {

std::vector<SevenDayTaskReward> All();  // the lowest first
int GetFillMax();                       // the feathers for the last

int hasReachState();  // how many have been given
bool IsOneDue();
std::optional<Grant> CreditNext();  // none unless one is due
// What is done and not claimed, and all rewards that this makes due, when nobody will open the page any more.
void GiveRest();

int lastFullFill();  // the feathers that the bar has shown last
void SetLastFullFill(int feathers);

}  // namespace SevenDayRewards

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
void GiveRest();                    // all that are due, when nobody will open the page any more

int lastFullFill();  // the feathers that the bar has shown last
void SetLastFullFill(int feathers);

}  // namespace SevenDayRewards

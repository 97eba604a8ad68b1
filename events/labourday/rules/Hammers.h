// What five hammers build. A claimed task with a hammer among its rewards unlocks one; each builds one of five sites,
// in the order that the player chooses. No object, no panel.
#pragma once

#include <vector>

#include "foundation/plain/ItemPackage.h"

class DataModel_Task;

namespace Hammers {

inline constexpr int constructionAmount = 5;

// ----- by the tasks that were claimed
std::vector<int> GetUnlockHammerSerial(const DataModel_Task& chain);  // the tasks that pay one, by their place
void ReportMission(int claimedTasks);                                 // to the analytics
int GetUnlockHammerNum(const DataModel_Task& chain);
float GetProgressEndValue(const DataModel_Task& chain);  // of the bar along which the hammers lie

// ----- the sites, from 1
bool CheckConstructionIsComplete(int index);
int GetCompletedConstructionNum();
int GetUnusedHammerNum(const DataModel_Task& chain);
bool Build(const DataModel_Task& chain, int index);  // false without a hammer, or when it stands already

// ----- the last prize, once
ItemPackage GetCompleteReward();
bool IsFinalRewardGet();
void SetFinalRewardGetData();  // for the prize's save

}  // namespace Hammers

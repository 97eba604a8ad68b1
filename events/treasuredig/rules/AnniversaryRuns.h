// When the gold rush comes. It has no days of the year: a player sees it three times, each time for some days.
#pragma once

#include "activities/frame/LaunchCondition.h"

class AnniversaryLaunchCondition : public TimeLaunchCondition {
 protected:
  // Where remote days are given, those count.
  std::optional<ActivityWindow> Window() const override;
};

namespace AnniversaryRuns {

constexpr const char* kEvent = "Anniversary";

void Begin(DateTime start);  // notes which one it is

DateTime FirstStart();
// Of the one that goes on:
bool IsReturn();     // not the first
bool IsExtension();  // only for the shovels that he has: levels pay none, and nothing is sold
bool IsLast();       // none will follow, so that his shovels are of no use any more

bool IsOverForGood();  // also while its last map or board is still open

}  // namespace AnniversaryRuns

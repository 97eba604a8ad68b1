// Gives an event its days in a test, as the remote values would.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "ui/kit/GameStrings.h"

inline void SetEventDays(const std::string& event, DateTime firstDay, DateTime lastDay) {
  TimedActivity::SetLocalActivityTime(event, ActivityRemoteStringType::START_TIME, firstDay);
  TimedActivity::SetLocalActivityTime(event, ActivityRemoteStringType::END_TIME, lastDay);
}

// Gives an event its days in a test, as the remote values would.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/plain/GameStrings.h"

inline void SetEventDays(const std::string& event, DateTime firstDay, DateTime lastDay) {
  TimedActivity::SetLocalActivityTime(event, ActivityRemoteStringType::START_TIME, firstDay);
  TimedActivity::SetLocalActivityTime(event, ActivityRemoteStringType::END_TIME, lastDay);
  // After a start from the boot screen the shipped days would replace those.
  RemoteSettings::Pretend().values[event + "_ActivityStartTime"] = firstDay.Text();
  RemoteSettings::Pretend().values[event + "_ActivityEndTime"] = lastDay.Text();
}

// An event's remote value, such as "TreasureDig_ActivityEndTime", or its own where that isn't set.
#pragma once

#include <string>

#include "content/remote/ConfigManager.h"
#include "foundation/plain/GameStrings.h"

template <class T>
T RemoteOr(const std::string& event, ActivityRemoteStringType what, T own) {
  T value = ConfigManager::Instance().GetValue<T>(event + GameStrings::GetActivityRemoteString(what));
  return value != T() ? value : own;
}

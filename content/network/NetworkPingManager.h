// Asks the internet once: whether it answers, and what time it is.
#pragma once

#include <functional>
#include <string>

#include "engine/time/DateTime.h"
#include "engine/time/Routine.h"

class NetworkPingManager {
 public:
  // Some way to it is up, whether or not it leads there.
  static bool IsContectNet();
  static Routine PingUrl(std::function<void(bool)> onDone, std::string url);
  // The time that a web site tells, in the device's zone.
  static Routine GetNetTime(std::function<void(bool, DateTime)> onDone, std::string url, int timeout = 5);
};

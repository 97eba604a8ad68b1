// Asks once whether the internet answers.
#pragma once

#include <functional>
#include <string>

#include "engine/time/Routine.h"

class NetworkPingManager {
 public:
  // Some way to it is up, whether or not it leads there.
  static bool IsContectNet();
  static Routine PingUrl(std::function<void(bool)> onDone, std::string url);
};

// The attribution service: forwards the game's events to it, and records once where a player came from.
#pragma once

#include <string>

#include "engine/services/Attribution.h"

class AppsFlyerManager {
 public:
  static void Init();
  static void SendEvent(const std::string& eventName, const Attribution::Data& values = {}) {
    Attribution::Send(eventName, values);
  }
};

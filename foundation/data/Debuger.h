// An older switch for debug lines. Nothing turns it on but a developer, here.
#pragma once

#include "engine/core/Log.h"

class Debuger {
 public:
  static inline bool EnableLog = false;
  static void Log(std::string_view message) {
    if (EnableLog) LogInfo(message);
  }

  // Nothing in the game calls these.
  static void LogError(std::string_view message) {
    if (EnableLog) ::LogError(message);
  }
  static void LogWarning(std::string_view message) {
    if (EnableLog) ::LogWarning(message);
  }
};

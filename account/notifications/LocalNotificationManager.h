// Calls the player back while he is away: when his lives are full, when the wheel is ready, and at set hours of the
// day. All is scheduled anew whenever he leaves.
#pragma once

#include <optional>

#include "engine/core/Question.h"
#include "foundation/runtime/Singletons.h"

class LocalNotificationManager : public SingleTon<LocalNotificationManager> {
 public:
  static constexpr const char* kSwitch = "NotificationOn";
  static inline Question<std::optional<double>()> secondsToSpin;  // until the wheel's advert spin is ready

  static void Launch();  // follows the player's comings and goings from now on
  static void AskPermissionWhenDue();

  // ----- the player's switch
  static bool IsOn();
  static bool Switch();  // answers its new state

  void NotificaitonTest();  // sends one of each kind now

 private:
  static void OnLeave();
  static void OnReturn();
};

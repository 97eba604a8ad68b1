// The membership. The store has the truth; while it can't be asked, the saved end decides.
#pragma once

#include "engine/time/DateTime.h"

class GameSubscriptionManager {
 public:
  static bool IsSubscribedWeekly();
  static bool IsSubscribedMonthly();
  static bool IsSubscribed() { return IsSubscribedWeekly() || IsSubscribedMonthly(); }
  static bool IsTurntableVipPrivilege();
  static DateTime PaidUntil();

  static void AskTheStore();  // does nothing while that isn't ready
};

// Coins for an advert. The map's button, the shop's row and the piggy bank share its pause and its limit of a day.
#pragma once

#include "engine/time/DateTime.h"

class CoinAds {
 public:
  static constexpr int kCoins = 100;

  static int TodayShowCoinAdsTime();
  static bool IsBelowLimit();
  static DateTime AdCoinEndTime();  // of the pause after the last one
  static bool IsOffered();          // below the limit, and the pause is over
  static bool IsWatchable();        // and an advert is ready
  static void Count();              // one was watched
  static void Pay();                // counts it and grants its coins
};

// Sums up what adverts earn in a day, and reports when that crosses each of five remotely set thresholds.
#pragma once

#include <string>

class AdsPriceRecord {
 public:
  static void RecordDailyAdsValue(float dollars);

  // Nothing in the game calls these.
  static std::string GetFirebaseAdsConfigStr();  // the thresholds, each followed by "|"
};

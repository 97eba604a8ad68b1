/*
 * Keeps a running sum of the day's advert income in one preference. Each call loads the record,
 * starts it afresh on a new day, adds the amount, reports the tiers newly reached and saves it all
 * again.
 */
#include "content/remote/AdsPriceRecord.h"

#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/core/Str.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/DateTimeHelper.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

using RecordType = FirebaseRecordManager::RecordType;

struct Tier {
  RemoteConfigType threshold;
  RecordType event;
};
// The position in this list is also the index into the saved IsSendFirebase flags, so a changed
// order would make flags saved earlier that day stand for other tiers.
constexpr Tier kTiers[] = {{RemoteConfigType::TaiChi_Top50Percent, RecordType::AdLTV_OneDay_Top50Percent},
                           {RemoteConfigType::TaiChi_Top40Percent, RecordType::AdLTV_OneDay_Top40Percent},
                           {RemoteConfigType::TaiChi_Top30Percent, RecordType::AdLTV_OneDay_Top30Percent},
                           {RemoteConfigType::TaiChi_Top20Percent, RecordType::AdLTV_OneDay_Top20Percent},
                           {RemoteConfigType::TaiChi_Top10Percent, RecordType::AdLTV_OneDay_Top10Percent}};

struct RecordAdsData {
  int DayNum = 0;
  float TotalAdsValue = 0;  // in dollars
  int RecordPriceCount = 0;
  std::string RecordAllPriceStr;                                          // "1:0.01|2:0.03|"
  std::deque<bool> IsSendFirebase = std::deque<bool>(std::size(kTiers));  // by tier, once it was reported
  FIELDS(RecordAdsData, DayNum, TotalAdsValue, RecordPriceCount, RecordAllPriceStr, IsSendFirebase)
};

// GetValue_float keeps its first answer, so a threshold doesn't move during a run.
float Threshold(const Tier& tier) { return ConfigManager::Instance().GetValue_float(tier.threshold); }

// Up to the first one that the sum has reached while it is below the next. Nothing makes the server's thresholds rise.
size_t TiersReached(float sum) {
  // With thresholds 1, 2, 3, 4 and 5 a sum of 2.5 passes over the first tier, as it isn't below 2,
  // and stops at the second: the result is 2.
  for (size_t i = 0; i < std::size(kTiers); ++i) {
    bool isLast = i + 1 == std::size(kTiers);
    if (sum >= Threshold(kTiers[i]) && (isLast || sum < Threshold(kTiers[i + 1]))) return i + 1;
  }
  return 0;
}

}  // namespace

void AdsPriceRecord::RecordDailyAdsValue(float dollars) {
  PlayerPrefLink<RecordAdsData> link("RecordAdsDataKey");
  int today = DateTimeHelper::GetDay(DateTimeExpend::ServerTimeNow());
  RecordAdsData data = link.GetValue();
  // Another day replaces the whole record, so sum, count, text and flags all start from their
  // defaults.
  if (data.DayNum != today) data = {.DayNum = today};
  // A saved list may have another length than kTiers; missing flags are added as false, and the
  // loop below stays in range.
  data.IsSendFirebase.resize(std::size(kTiers));

  data.TotalAdsValue += dollars;
  data.RecordAllPriceStr += Str(++data.RecordPriceCount, ":", dollars, "|");
  // One large amount can cross several tiers at once: if the result rises from 0 to 3, three
  // events are sent.
  for (size_t i = 0, reached = TiersReached(data.TotalAdsValue); i < reached; ++i) {
    if (data.IsSendFirebase[i]) continue;
    FirebaseRecordManager::RecordDataByEvent(kTiers[i].event);
    data.IsSendFirebase[i] = true;
  }
  link.SetValue(data);
  Preferences::Save();
}

// ----- nothing in the game calls these

std::string AdsPriceRecord::GetFirebaseAdsConfigStr() {
  std::string thresholds;
  for (const Tier& tier : kTiers) thresholds += Str(Threshold(tier), "|");
  return thresholds;
}

// Which rows of the table of advert places hold for this player.
#pragma once

#include <vector>

#include "engine/services/Adverts.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/RecordAdsIdData.h"
#include "foundation/runtime/Singletons.h"

using AdsType = AdvertType;

class AdsIdData : public SingleTon<AdsIdData> {
 public:
  PlayerPrefLink<bool> IsRussia{"AdsIdData_IsRussia"};
  PlayerPrefLink<bool> IsOpenSevenDayAdsId{"IsUseSevenDayAdsId"};

  // The places to ask one after the other. Each advert of a stock has a group of its own, as far as there are groups.
  std::vector<RecordAdsIdData> Waterfall(AdsType type, int placeInStock) const;

 private:
  std::string Platform(AdsType type) const;
};

// For the debug console.
class AdmobUtil {
 public:
  static PlayerPrefLink<bool> OpenCE() { return PlayerPrefLink<bool>("AdsChannel_OpenCE"); }
  static void AdmobOpenAdInspector();  // writes stock and queue to the log
};

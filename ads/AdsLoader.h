// Keeps a stock of adverts. For each kind that is short it goes down the waterfall of places until one has an advert,
// and rests ever longer while none has.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/services/Adverts.h"
#include "foundation/plain/RecordAdsIdData.h"

class AdsLoader : public Referable {
 public:
  void Step();
  RecordAdsIdData UnitOf(AdvertType type) { return lines_[type].loadedFrom; }  // of the advert loaded last
  std::string Report();

 private:
  // Times are real seconds since the start.
  struct Line {
    std::vector<RecordAdsIdData> waterfall{};  // what is left of it; the first is being asked
    std::optional<double> askedAt{};
    int request = 0;  // tells a late answer from the one that is waited for
    int waterfallsInVain = 0;
    double rest = 0, restsUntil = 0;
    RecordAdsIdData loadedFrom;
  };

  static int WantedStock(AdvertType type);
  bool IsAsking() const;
  void Ask(AdvertType type);
  void OnAnswer(AdvertType type, int request, const RecordAdsIdData& unit, bool loaded);
  static void PassOver(Line& line);

  std::optional<double> beginsAt_;
  std::map<AdvertType, Line> lines_;
};

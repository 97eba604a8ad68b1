#include "ads/AdsLoader.h"

#include <algorithm>

#include "ads/AdsIdData.h"
#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/objects/Scenes.h"
#include "engine/services/Device.h"
#include "engine/time/Time.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/DevicePerformanceManager.h"

namespace {

using enum RemoteConfigType;

constexpr AdvertType kByUrgency[] = {AdvertType::Reward, AdvertType::Interstitial, AdvertType::Banner,
                                     AdvertType::AppOpen};
constexpr double kLongestRest = 8 * 60;  // seconds

int Number(RemoteConfigType type) { return ConfigManager::Instance().GetValue_int(type); }
bool IsOn(RemoteConfigType type) { return ConfigManager::Instance().GetValue_bool(type); }

}  // namespace

int AdsLoader::WantedStock(AdvertType type) {
  if (type == AdvertType::Reward) return 1;
  if (AdsSDKManager::IsNoAds()) return 0;
  int level = CommonModel::Instance().NowLevel();
  if (type == AdvertType::Interstitial)
    return level > Number(LEVEL_WITHOUT_ADDS) ? Number(INTERSTITIAL_LOAD_CAPACITY) : 0;
  if (type == AdvertType::AppOpen)
    return IsOn(If_Open_AppOpenAds) && level >= Number(AppOpenAds_Load_Level) &&
           DevicePerformanceManager::IsLoadAppOpen();
  return IsOn(MAP_ADAPTIVE_BANNER_ENABLE) && level > Number(LEVEL_WITHOUT_ADS_ADAPTIVE_BANNER) &&
         Scenes::ActiveName() == "map" && DevicePerformanceManager::IsLoadBanner() &&
         !IsOn(SPECIAL_DEVICES_FORBID_BANNER);
}

bool AdsLoader::IsAsking() const {
  return std::ranges::any_of(lines_, [](const auto& line) { return line.second.askedAt.has_value(); });
}

void AdsLoader::Step() {
  double now = Time::RealNow();
  if (!beginsAt_) beginsAt_ = now + Number(LoadAds_DelayTime);
  if (now < *beginsAt_) return;
  for (AdvertType type : kByUrgency) {
    Line& line = lines_[type];
    if (type != AdvertType::Reward && AdsSDKManager::IsNoAds()) Adverts::Drop(type);
    if (line.askedAt && now - *line.askedAt > Number(Ads_Timeout)) {
      FirebaseRecordManager::RecordDataByEvent("RecordAdsTimeOut");
      PassOver(line);
    }
    bool mustWait = line.askedAt || now < line.restsUntil || (IsOn(IF_AdsLoad_UseSeries) && IsAsking());
    if (!mustWait && Adverts::Stock(type) < WantedStock(type) && Device::IsReachable()) Ask(type);
  }
}

void AdsLoader::Ask(AdvertType type) {
  Line& line = lines_[type];
  if (line.waterfall.empty()) line.waterfall = AdsIdData::Instance().Waterfall(type, Adverts::Stock(type));
  if (line.waterfall.empty()) return;
  line.askedAt = Time::RealNow();
  RecordAdsIdData unit = line.waterfall.front();
  Adverts::Load(type, unit.AdsId, [self = Ref(this), type, request = ++line.request, unit](Adverts::LoadAnswer answer) {
    if (self) self->OnAnswer(type, request, unit, answer == Adverts::LoadAnswer::Loaded);
  });
}

void AdsLoader::OnAnswer(AdvertType type, int request, const RecordAdsIdData& unit, bool loaded) {
  Line& line = lines_[type];
  if (loaded) {
    line = Line{.request = line.request + 1, .loadedFrom = unit};  // also one that comes after its time is kept
  } else if (request == line.request && line.askedAt) {
    PassOver(line);
  }
}

void AdsLoader::PassOver(Line& line) {
  line.askedAt.reset();
  line.waterfall.erase(line.waterfall.begin());
  if (!line.waterfall.empty() || ++line.waterfallsInVain < Number(FailLoadAdsCountLimit)) return;
  line.waterfallsInVain = 0;
  line.rest = std::min(line.rest > 0 ? 2 * line.rest : Number(DelayTime_By_FailLoadAds), kLongestRest);
  line.restsUntil = Time::RealNow() + line.rest;
}

std::string AdsLoader::Report() {
  std::string report;
  for (AdvertType type : kByUrgency) {
    const Line& line = lines_[type];
    report += Str(ToName(type), ": ", Adverts::Stock(type), " of ", WantedStock(type));
    if (line.askedAt) report += ", asking " + line.waterfall.front().AdsId;
    report += Time::RealNow() < line.restsUntil ? ", resting\n" : "\n";
  }
  return report;
}

#include "ads/AdsIdData.h"

#include "ads/AdsSDKManager.h"
#include "content/remote/FireBaseByDay.h"
#include "content/remote/FirebaseInit.h"
#include "content/tables/AdsIdDataTemplateManager.h"
#include "engine/core/Log.h"
#include "foundation/player/ConsoleManager.h"

namespace {

constexpr const char* kBasePlatform = "Android";
constexpr int kSeventhDay = 7;

}  // namespace

std::string AdsIdData::Platform(AdsType type) const {
  if (ConsoleManager::IsDevicesTest()) return "Test";
  std::string platform = kBasePlatform;
  if (IsRussia.GetValue()) platform += "_Russia";
  if (IsOpenSevenDayAdsId.GetValue() && FireBaseByDay::DayNum() >= kSeventhDay) platform += "_SevenDay";
  if (type == AdsType::Banner && FirebaseInit::IfUse150SBannerId()) platform += "_150S";
  return platform;
}

std::vector<RecordAdsIdData> AdsIdData::Waterfall(AdsType type, int placeInStock) const {
  auto& table = Orbis::Config::AdsIdDataTemplateManager::Instance();
  auto groups = table.GetAdsIds(Platform(type), ToName(type));
  if (groups.empty()) groups = table.GetAdsIds(kBasePlatform, ToName(type));
  return groups.empty() ? std::vector<RecordAdsIdData>() : groups[placeInStock % groups.size()].places;
}

void AdmobUtil::AdmobOpenAdInspector() { LogInfo(AdsSDKManager::Report()); }

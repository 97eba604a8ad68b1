#include "ads/tests/support/AdvertBench.h"

#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/app/TestBench.h"
#include "engine/services/Adverts.h"

namespace {

constexpr double kPatience = 20, kLongFrame = 0.05;  // seconds

}  // namespace

bool LoadAdverts(TestBench& bench) {
  if (!AdsSDKManager::instance()) Object::Create("AdsSDKManager")->Add<AdsSDKManager>();
  bool isReady = bench.StepUntil([] { return Adverts::IsReady(AdvertType::Reward); }, kPatience, kLongFrame);
  bench.Step(5);  // for the buttons to hear of it
  return isReady;
}

void ChooseShareOfAdvertsAfterLevels(float share) {
  ConfigManager::Instance().BackupStorage(
      FirebaseRecordManager::GetTargetDictString(RemoteConfigType::THE_PROBABILITY_OF_RANDOM_INTERSTITIAL_ADS), share);
}

bool WatchAdvert(TestBench& bench, std::string_view button) {
  return LoadAdverts(bench) && bench.Tap(button) && bench.StepUntil([] { return Adverts::OnShow().has_value(); }, 1) &&
         bench.StepUntil([] { return !Adverts::OnShow(); }, kPatience, kLongFrame);
}

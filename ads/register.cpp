#include "ads/AdsEvents.h"
#include "ads/AdsSDKManager.h"
#include "ads/LocalAdverts.h"
#include "ads/RewardedVideo.h"
#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"

void RegisterAds(TypeRegistry& types) {
  types.Add<AdsSDKManager>();
  types.Add<AdsEvents>();
  types.Add<LocalAdverts>();
  types.Add<RewardedVideo>();
}

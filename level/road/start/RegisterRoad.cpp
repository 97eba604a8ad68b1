/*
 * Enters the road's panel types in the registry and installs the handlers that carry the quit
 * button and four kinds of advert reward to the game. Nothing is shown or paid here. Each payout
 * looks up the hub or panel at the moment it is paid, so no handler keeps hold of an object that
 * may be gone by then.
 */
#include "level/road/start/RegisterRoad.h"

#include "ads/RewardedVideo.h"
#include "engine/objects/TypeRegistry.h"
#include "level/road/AnimationManager.h"
#include "level/road/pause/MenuPause.h"
#include "level/road/pause/MenuQuit.h"
#include "level/road/pause/MiniGameForceQuit.h"
#include "level/road/start/BoostSlots.h"
#include "level/road/start/BoostTipPanel.h"
#include "level/road/start/MenuBoostShop.h"
#include "level/road/start/MenuPlay.h"
#include "level/road/start/MenuPlayFirstTip.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/HubFeatures.h"

void RegisterRoad(TypeRegistry& types) {
  types.Add<BoostItemProp>();
  types.Add<BoostTipPanel>();
  types.Add<MenuBoostShop>();
  types.Add<MenuPause>();
  types.Add<MenuPlay>();
  types.Add<MenuPlayFirstTip>();
  types.Add<MenuQuit>();
  types.Add<MiniGameForceQuit>();
  types.Add<SelectBoostItem>();

  HubFeatures::showQuit.Answer([](Object& panel, bool isRetry) { panel.Get<MenuQuit>()->ShowButton(isRetry); });

  RewardedVideo::Payout(RewardType::GetExtraMoves).Answer([](RewardedVideo*) {
    if (MenuManager* hub = MenuManager::Instance())
      AnimationManager::Instance()->GoOnFailed(hub->preFailedBanner.Get());
  });
  RewardedVideo::Payout(RewardType::GetEnergy).Answer([](RewardedVideo*) {
    if (MenuManager* hub = MenuManager::Instance()) AnimationManager::Instance()->GetEnergy(hub->preFailedBanner.Get());
  });
  // The hub is only tested for being there; unlike the two payouts above, this one passes no
  // banner on.
  RewardedVideo::Payout(RewardType::GetExtraMovesBeforeGame).Answer([](RewardedVideo*) {
    if (MenuManager::Instance()) AnimationManager::Instance()->StartGameAfterCheckAd();
  });
  // The reward doesn't start the level itself: OnAdvertPaid presses retry or play on the panel
  // again.
  RewardedVideo::Payout(RewardType::GetRandomBoost).Answer([](RewardedVideo*) {
    if (MenuPlay* panel = MenuPlay::OfHub()) panel->OnAdvertPaid();
  });
}

/*
 * Registers the panels before a level and those for pausing or quitting it, then connects outside
 * requests to them. Four of the answers pay out a watched advert: each finds its panel or hub at
 * the time of the payout and does nothing if that is missing.
 */
#include "levelflow/start/RegisterRoad.h"

#include "ads/RewardedVideo.h"
#include "engine/objects/TypeRegistry.h"
#include "levelflow/AnimationManager.h"
#include "levelflow/pause/MenuPause.h"
#include "levelflow/pause/MenuQuit.h"
#include "levelflow/pause/MiniGameForceQuit.h"
#include "levelflow/start/BoostSlots.h"
#include "levelflow/start/BoostTipPanel.h"
#include "levelflow/start/MenuBoostShop.h"
#include "levelflow/start/MenuPlay.h"
#include "levelflow/start/MenuPlayFirstTip.h"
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

  // The panel passed in must carry a MenuQuit, as the result of the lookup is used unchecked.
  HubFeatures::showQuit.Answer([](Object& panel, bool isRetry) { panel.Get<MenuQuit>()->ShowButton(isRetry); });

  RewardedVideo::Payout(RewardType::GetExtraMoves).Answer([](RewardedVideo*) {
    // The hub supplies the banner for the offer to continue; AnimationManager must exist whenever
    // the hub does.
    if (MenuManager* hub = MenuManager::Instance())
      AnimationManager::Instance()->GoOnFailed(hub->preFailedBanner.Get());
  });
  RewardedVideo::Payout(RewardType::GetEnergy).Answer([](RewardedVideo*) {
    if (MenuManager* hub = MenuManager::Instance()) AnimationManager::Instance()->GetEnergy(hub->preFailedBanner.Get());
  });
  RewardedVideo::Payout(RewardType::GetExtraMovesBeforeGame).Answer([](RewardedVideo*) {
    // The hub serves here just as a sign that it exists; nothing is read from it.
    if (MenuManager::Instance()) AnimationManager::Instance()->StartGameAfterCheckAd();
  });
  RewardedVideo::Payout(RewardType::GetRandomBoost).Answer([](RewardedVideo*) {
    if (MenuPlay* panel = MenuPlay::OfHub()) panel->OnAdvertPaid();
  });
}

/*
 * Registers the result screens and installs answers to questions that other modules ask, so that
 * those modules need not know these screens. The answers look up the panel or screen when they are
 * called, not at registration.
 */
#include "levelflow/results/RegisterResults.h"

#include "ads/RewardedVideo.h"
#include "engine/objects/TypeRegistry.h"
#include "gameplay/LevelQuestions.h"
#include "levelflow/AnimationManager.h"
#include "levelflow/results/ChallengeLevelReward.h"
#include "levelflow/results/CommonMenuWin.h"
#include "levelflow/results/MenuComplete.h"
#include "levelflow/results/MenuWinBonusReward.h"
#include "levelflow/results/ModeWinPanel.h"
#include "levelflow/results/PreFailedBanner.h"
#include "levelflow/results/StarsFlyControlerManager.h"
#include "shop/offers/MenuWinShopUI.h"

void RegisterResults(TypeRegistry& types) {
  types.Add<ChallengeLevelReward>();
  types.Add<CommonMenuWin>();
  types.Add<MenuComplete>();
  types.Add<MenuWinBonusReward>();
  types.Add<ModeWinPanel>();
  types.Add<PreFailedBanner>();
  types.Add<PrefailedBannerTipsPanel>();

  LevelQuestions::isStarChestOnMap.Answer(StarsFlyControlerManager::isShowStarChestMap);
  AnimationManager::coinBuyStepsOf.Answer([](Object& panel) {
    // The pointer leads into the banner itself, so it must not be used after the banner is gone; a
    // panel without a PreFailedBanner gives null.
    PreFailedBanner* offer = panel.Get<PreFailedBanner>();
    return offer ? &offer->coinBuyStepsTime : nullptr;
  });
  AnimationManager::advertUsedOn.Answer([](Object& panel) {
    if (PreFailedBanner* offer = panel.Get<PreFailedBanner>()) offer->videoImg->SetActive(false);
  });
  // Without a MenuComplete the answer is false.
  MenuWinShopUI::isScreenOver.Answer([] { return MenuComplete::Instance() && MenuComplete::Instance()->hasOver; });
  RewardedVideo::Payout(RewardType::GetDoubleCoinByWin).Answer([](RewardedVideo*) {
    // The screen may be gone when the payout arrives; then an error is logged and nothing is paid.
    if (MenuComplete* screen = MenuComplete::Instance()) return screen->OnWatchVideo();
    LogError("MenuComplete is missing");
  });
}

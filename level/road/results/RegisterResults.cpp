#include "level/road/results/RegisterResults.h"

#include "ads/RewardedVideo.h"
#include "engine/objects/TypeRegistry.h"
#include "level/plan/LevelQuestions.h"
#include "level/road/AnimationManager.h"
#include "level/road/results/ChallengeLevelReward.h"
#include "level/road/results/CommonMenuWin.h"
#include "level/road/results/MenuComplete.h"
#include "level/road/results/MenuWinBonusReward.h"
#include "level/road/results/ModeWinPanel.h"
#include "level/road/results/PreFailedBanner.h"
#include "level/road/results/StarsFlyControlerManager.h"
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
    PreFailedBanner* offer = panel.Get<PreFailedBanner>();
    return offer ? &offer->coinBuyStepsTime : nullptr;
  });
  AnimationManager::advertUsedOn.Answer([](Object& panel) {
    if (PreFailedBanner* offer = panel.Get<PreFailedBanner>()) offer->videoImg->SetActive(false);
  });
  MenuWinShopUI::isScreenOver.Answer([] { return MenuComplete::Instance() && MenuComplete::Instance()->hasOver; });
  RewardedVideo::Payout(RewardType::GetDoubleCoinByWin).Answer([](RewardedVideo*) {
    if (MenuComplete* screen = MenuComplete::Instance()) return screen->OnWatchVideo();
    LogError("MenuComplete is missing");
  });
}

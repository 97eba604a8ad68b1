#include "ads/RewardedVideo.h"
#include "economy/InitScript.h"
#include "economy/TopCoin.h"
#include "economy/TopLife.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/store/Preferences.h"
#include "foundation/player/LoginJson.h"
#include "map/MapFeatures.h"
#include "shop/Products.h"
#include "shop/lives/LifeCounters.h"
#include "shop/lives/LifePackageBanner.h"
#include "shop/lives/MenuLifeShopNew.h"
#include "ui/kit/PriceLabel.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MapMounts.h"

namespace {

// So that the first levels can be tried without a care.
void WelcomeNewPlayer() {
  constexpr const char* kGiven = "UnlimitedLifeWelcome";
  constexpr int kLevel = 2, kSeconds = 3600;
  if (!LoginJson::isFirstDayPlay() || InitScript::nowLevel() != kLevel || Preferences::Has(kGiven)) return;
  Preferences::Together together;
  Preferences::SetInt(kGiven, 1);
  InitScript::Instance()->AddUnlimitedTime(kSeconds);
  InitScript::Instance()->AddUnlimitedTimeApply();
}

}  // namespace

void RegisterLives(TypeRegistry& types) {
  types.Add<TopLife>();
  types.Add<TopGoldBar>();
  types.Add<TopGoldAttach>();
  types.Add<LIFESAddCounter>();
  types.Add<LifeChanger>();
  types.Add<LifeInfoSynchronizer>();
  types.Add<MenuLifeShopNew>();
  PriceLabel::Add("AllLives", MenuLifeShopNew::kRefillPrice);
  types.Add<MenuLifeShop>();
  types.Add<TarvaskFavorManager>();
  types.Add<LifePackageBanner>();

  MapMounts::Add({MapPlace::Lifes, 0, "", "MapParts/LifeBar"});
  MapMounts::Add({MapPlace::Gems, 0, "", "MapParts/CoinBar"});
  MapFeatures::blockMapActions.Answer(WelcomeNewPlayer);
  HubFeatures::lifeShopPanel.Answer([] { return MenuLifeShopControler::instance()->MenuLifeShopNewUI(); });
  HubFeatures::setLifeShopCloseCallback.Answer(
      [](std::function<void()> closed) { MenuLifeShopControler::instance()->closeCallback = std::move(closed); });
  RewardedVideo::Payout(RewardType::GetFreeLife).Answer([](RewardedVideo*) { MenuLifeShopNew::AdsLifeSuccess(); });

  using enum ShopItemType;
  for (ShopItemType kind : {TarvaskFavor, TarvaskFavor_1, TarvaskFavor_2})
    Products::Add({.kind = kind, .name = "Lives_Package", .picture = "Prefabs/Shop/LifeBasket"});
}

#include "ads/RewardedVideo.h"
#include "economy/TopCoin.h"
#include "economy/TopLife.h"
#include "economy/lives/LifeCounters.h"
#include "economy/lives/LifePackageBanner.h"
#include "economy/lives/MenuLifeShopNew.h"
#include "engine/objects/TypeRegistry.h"
#include "shop/Products.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MapMounts.h"

void RegisterLives(TypeRegistry& types) {
  types.Add<TopLife>();
  types.Add<TopGoldBar>();
  types.Add<TopGoldAttach>();
  types.Add<LIFESAddCounter>();
  types.Add<LifeChanger>();
  types.Add<LifeInfoSynchronizer>();
  types.Add<MenuLifeShopNew>();
  types.Add<MenuLifeShop>();
  types.Add<TarvaskFavorManager>();
  types.Add<LifePackageBanner>();

  MapMounts::Add({MapPlace::Lifes, 0, "", "MapParts/LifeBar"});
  MapMounts::Add({MapPlace::Gems, 0, "", "MapParts/CoinBar"});
  HubFeatures::lifeShopPanel.Answer([] { return MenuLifeShopControler::instance()->MenuLifeShopNewUI(); });
  HubFeatures::setLifeShopCloseCallback.Answer(
      [](std::function<void()> closed) { MenuLifeShopControler::instance()->closeCallback = std::move(closed); });
  RewardedVideo::Payout(RewardType::GetFreeLife).Answer([](RewardedVideo*) { MenuLifeShopNew::AdsLifeSuccess(); });

  using enum ShopItemType;
  for (ShopItemType kind : {TarvaskFavor, TarvaskFavor_1, TarvaskFavor_2})
    Products::Add({.kind = kind, .name = "Lives_Package", .picture = "Prefabs/Shop/LifeBasket"});
}

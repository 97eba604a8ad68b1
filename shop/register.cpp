#include "ads/AdsSDKManager.h"
#include "economy/display/MenuShop.h"
#include "engine/assets/ContentCheck.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/LoginJson.h"
#include "level/plan/LevelQuestions.h"
#include "program/Subsystems.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/ItemShow.h"
#include "shop/LocalStore.h"
#include "shop/MenuRelocationText.h"
#include "shop/OwnProducts.h"
#include "shop/ProductCard.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/ShopBodyUIRootPanel.h"
#include "shop/ShopDoors.h"
#include "shop/offers/CabinetPackageBase.h"
#include "shop/offers/MenuWinShopUI.h"
#include "shop/offers/NoAdsPopModel.h"
#include "shop/offers/OfferButton.h"
#include "shop/offers/OneTimePackageControler.h"
#include "shop/offers/SubscriptionPanel.h"
#include "ui/shell/fit/LayoutFitters.h"
#include "ui/shell/hub/MapMounts.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

void AddTypes(TypeRegistry& types) {
  types.Add<MenuShop>();
  types.Add<GooglePlayPurchaser>();
  types.Add<LocalStore>();
  types.Add<MenuRelocationText>();
  types.Add<GoogleAndInternetReliable>();
  types.Add<ItemShow>();
  types.Add<ProductCard>();
  types.Add<ShopBodyUIRootPanel>();
  types.Add<ShopFreeCoinSlot>();
  types.Add<OfferPanel>();
  types.Add<OfferButton>();
  types.Add<OneTimePackageControler>();
  types.Add<SubscriptionPanel>();
  types.Add<MenuWinShopUI>();
  types.Add<CabinetPackageBase>();
}

}  // namespace

void RegisterShop(TypeRegistry& types) {
  AddTypes(types);
  AddOwnProducts();
  ContentCheck::Add("products", Products::Check);

  ShopMenus::current.Answer([] { return &ShopDoors::Instance(); });
  SortingBarSlotPanel::SetPage(SortingBarSlotPanel::kShop, "uicommon", "ShopBarPage");
  MapMounts::Add({MapPlace::RightColumn, 10, "", "Prefabs/Shop/FirstChargeButton"});
  MapMounts::Add({MapPlace::RightColumn, 70, "", "Prefabs/Shop/MembershipButton"});
  MapMounts::Add({MapPlace::RightColumn, 80, "", "Prefabs/Shop/NoAdsButton"});

  ScrollViewResolutionAdjust::isEventShop.Answer([] { return !ShopBodyUIRootPanel::IsNormalShop; });
  LevelQuestions::isSubscribed.Answer(GameSubscriptionManager::IsSubscribed);
  LevelQuestions::canPurchase.Answer(GooglePlayPurchaser::IsInitialized);
  AdsSDKManager::isBusyOutside.Answer(Purchases::IsBuying);
  LoginJson::resetForNewDay.Add(MenuWinShopUI::ForgetShown);
  LoginJson::resetForNewDay.Add(NoAdsPopModel::StartDay);
}

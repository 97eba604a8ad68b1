#include "shop/ShopBodyUIRootPanel.h"

#include "ads/CoinAds.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "shop/Buyer.h"
#include "shop/IAPManager.h"
#include "shop/ProductCard.h"
#include "ui/shell/fit/LayoutFitters.h"

namespace {

bool IsSet(RemoteConfigType setting) { return ConfigManager::Instance().GetValue_bool(setting); }

}  // namespace

void ShopBodyUIRootPanel::Wake() {
  if (IsSet(RemoteConfigType::IF_USE_SHOP_COIN_ASCENDING_ORDER)) return;
  for (int i = 1; i < coinCards->ChildCount(); ++i) coinCards->Child(i)->SetAsFirstSibling();
}

void ShopBodyUIRootPanel::OnEnable() {
  ClientNotifier::Instance().Bind(this);
  RefreshRows();
}

void ShopBodyUIRootPanel::OnDisable() { ClientNotifier::Instance().Unbind(this); }

bool ShopBodyUIRootPanel::IsOffered(ShopItemType kind) {
  using enum ShopItemType;
  if (!IAPManager::Find(kind)) return false;
  if (kind == BeginerPackage) return Buyer::Rank() == 0 || !IsSet(RemoteConfigType::IF_HADS_BUY_HIDE_BEGINNER_PACKAGE);
  if (kind == ExtraSmallCoinsPackage || kind == SmallCoinsPackage)
    return !IsSet(RemoteConfigType::IF_HIDE_SMALL_COIN_PACKAGE);
  return true;
}

void ShopBodyUIRootPanel::RefreshRows() {
  bool hasCoupon = ScrollViewResolutionAdjust::canOpenCouponsShop();
  SetActive(couponTip, hasCoupon);
  for (ProductCard* card : object->GetAllBelow<ProductCard>(Inactive::Include)) {
    card->object->SetActive(IsOffered(card->kind));
    card->forMembers = hasCoupon;
    card->tellsOfAdverts = IsSet(RemoteConfigType::IF_SHOW_COIN_REMOVE_ADS);
    card->Show(card->kind);
  }
}

void ShopFreeCoinSlot::Wake() {
  ClientNotifier::Instance().Bind(this);
  Refresh();
}

// A delayed call goes on while the row is hidden, and brings it back when the pause is over.
void ShopFreeCoinSlot::Refresh() {
  CallAfter("Refresh", 1, [this] { Refresh(); });
  object->SetActive(CoinAds::IsWatchable());
}

void ShopFreeCoinSlot::OnClick() {
  if (!CoinAds::IsOffered()) return;
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Shop_Free_Coin_Ad);
  watch->ShowRewardAds(RewardType::GetAdsCoin, nullptr, CoinAds::Pay);
}

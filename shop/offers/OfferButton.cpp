#include "shop/offers/OfferButton.h"

#include "ads/AdsSDKManager.h"
#include "content/remote/ConfigManager.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/CommonModel.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/offers/NoAdsPopModel.h"
#include "shop/offers/OneTimePackageControler.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr double kLookEvery = 0.5;  // seconds

bool IsAbove(RemoteConfigType level) {
  return CommonModel::Instance().NowLevel() > ConfigManager::Instance().GetValue_int(level);
}

}  // namespace

bool OfferButton::IsOffered() const {
  switch (offer) {
    case Offer::FirstCharge:
      return OneTimePackageControler::IsRunning() &&
             ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_OPEN_ONE_TIME_PACKAGE_ENTRANCE);
    case Offer::NoAds:
      return !AdsSDKManager::IsNoAds() && IsAbove(RemoteConfigType::LEVEL_WITHOUT_ADDS);
    case Offer::Membership:
      return GameSubscriptionManager::IsSubscribed() || IsAbove(RemoteConfigType::IF_SHOW_MENU_WIN_SHOP);
  }
  return false;
}

// A delayed call goes on while the button is hidden.
void OfferButton::Refresh() {
  CallAfter("Refresh", kLookEvery, [this] { Refresh(); });
  object->SetActive(IsOffered());
  if (!countdown) return;
  bool counts = End() > DateTimeExpend::Now();
  countdown->object->SetActive(counts);
  if (counts && countdown->targetTime != End()) countdown->CountTo(End());
}

DateTime OfferButton::End() const {
  return offer == Offer::NoAds ? NoAdsPopModel::NoAdsPopUpEndTime() : OneTimePackageControler::EndTime();
}

void OfferButton::OnClick() {
  MenuManager& hub = *MenuManager::Instance();
  switch (offer) {
    case Offer::FirstCharge:
      return hub.OnFirstChargeClick();
    case Offer::NoAds:
      return hub.OnPurchaseAdsRemovalBtnClick();
    case Offer::Membership:
      return hub.OnSubscriptionBtnClicked();
  }
}

#include "shop/offers/MenuWinShopUI.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/DelegateX.h"
#include "level/road/results/MenuComplete.h"
#include "shop/Buyer.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/ProductCard.h"
#include "shop/offers/OfferGate.h"
#include "shop/offers/SubscriptionPanel.h"

namespace {

constexpr double kSlide = 0.4;     // seconds
constexpr double kOutside = 1400;  // design pixels beside its place

PlayerPrefLink<std::vector<int>> ShownToday() { return PlayerPrefLink<std::vector<int>>("MenuWinShopShown"); }

std::vector<ShopItemType> OffersLeft() {
  using enum ShopItemType;
  std::vector<ShopItemType> offers{ExtraSmallCoinsPackage, SmallCoinsPackage,
                                   Buyer::Rank() == 0 ? BeginerPackage : ProfessionalPackage};
  if (!GameSubscriptionManager::IsSubscribed()) offers.push_back(MembershipWeekly);
  for (int shown : ShownToday().GetValue()) std::erase(offers, static_cast<ShopItemType>(shown));
  return offers;
}

}  // namespace

void MenuWinShopUI::ForgetShown() { ShownToday().RemoveKey(); }

void MenuWinShopUI::Wake() {
  ClientNotifier::Instance().Bind(this);
  DestoryBuyPanel();
}

void MenuWinShopUI::DestoryBuyPanel() { bannerGraphic->object->SetActive(false); }

void MenuWinShopUI::TriggerShopActive(std::function<void()> done) {
  int fromLevel = ConfigManager::Instance().GetValue_int(RemoteConfigType::IF_SHOW_MENU_WIN_SHOP);
  std::vector<ShopItemType> offers = OffersLeft();
  if (CommonModel::Instance().OpenLevel() <= fromLevel || !GooglePlayPurchaser::IsInitialized() || offers.empty() ||
      OfferGate::IsNewPlayer())
    return DelegateX::InvokeSafely(done);
  ShopItemType kind = Random::Pick(offers);
  std::vector<int> shown = ShownToday().GetValue();
  shown.push_back(static_cast<int>(kind));
  ShownToday().SetValue(shown);

  bannerGraphic->object->SetActive(true);
  bannerGraphic->Show(kind);
  goods->SetActive(kind != ShopItemType::MembershipWeekly);
  perks->SetActive(!goods->Active());
  coinPerk->SetParameter("NUMBER",
                         Str(ConfigManager::Instance().GetValue_int(RemoteConfigType::MULTIPLE_OF_GOLD_PRIZE)));
  UIRect* place = bannerGraphic->object->Get<UIRect>();
  place->SetAnchoredPosition({kOutside, 0});
  MoveAnchoredXTo(place->object, 0, kSlide).SetEase(Ease::OutBack).OnDone(this, [done] {
    DelegateX::InvokeSafely(done);
  });
}

void MenuWinShopUI::BuyItem() {
  if (isScreenOver()) return;
  if (bannerGraphic->kind != ShopItemType::MembershipWeekly) return bannerGraphic->Buy();
  if (MenuComplete* screen = MenuComplete::Instance()) return screen->OnBuySubscriptionClick();
  SubscriptionPanel::Show();
}

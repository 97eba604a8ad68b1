#include "activities/shops/ActivityShop.h"

#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/runtime/DelegateX.h"
#include "shop/Buyer.h"
#include "shop/MenuRelocationText.h"
#include "shop/ProductCard.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/timers/CountDownBar.h"

namespace {

// What stands beside the price of the small, the middle and the large product.
struct RankedLook {
  int percent;
  ShopItemType former;
};
constexpr RankedLook kRankedLooks[] = {
    {900, ShopItemType::Ocean_Big}, {300, ShopItemType::MasterPackage}, {400, ShopItemType::GiantPackage}};

}  // namespace

void ActivityShopOffer::ShowExtra(const ItemPackage& extra) {
  extraItems->object->SetActive(extra.GetItemCount() > 0);
  extraItems->InitItemSlotPanel(extra);
}

void ActivityShopOffer::ShowPrices(ShopItemType former, ShopItemType kind) {
  formerPrice->object->SetActive(former != ShopItemType::None);
  if (former != ShopItemType::None) formerPrice->SetType(former);
  price->SetType(kind);
  noAds->SetActive(ShowsNoAdsBadge(kind));
  SetBuyAction([kind] { Purchases::Buy(kind, false); });
}

void ActivityShopOffer::SetBuyAction(std::function<void()> action) {
  buy->onClick.RemoveOwner(this);
  buy->onClick.Add(this, std::move(action));
}

void ActivityShopOffer::ShowBought(bool isBought) {
  buy->object->SetActive(!isBought);
  complete->SetActive(isBought);
}

void ActivityShop::InitPanelShow(const ItemPackage& leftItems, const ItemPackage& rightItems, bool isNativeSize) {
  for (auto [offer, items] : {std::pair(left, &leftItems), std::pair(right, &rightItems)})
    isNativeSize ? offer->items->InitItemSlotPanel(*items, true) : offer->items->InitItemSlotPanel(*items);
}

void ActivityShop::InitDiscountText(int leftPercent, int rightPercent) {
  left->discount->content = PercentText(leftPercent);
  right->discount->content = PercentText(rightPercent);
}

void ActivityShop::InitCountDown(DateTime end) { countDown->CountTo(end); }

void ActivityShop::InitBuyButtonShow(ShopItemType leftFormer, ShopItemType leftKind, ShopItemType rightFormer,
                                     ShopItemType rightKind) {
  left->ShowPrices(leftFormer, leftKind);
  right->ShowPrices(rightFormer, rightKind);
}

void ActivityShop::InitBuyButtonAction(Action leftAction, Action rightAction) {
  left->SetBuyAction(std::move(leftAction));
  right->SetBuyAction(std::move(rightAction));
}

void ActivityShop::CloseWhenBought(ShopItemType leftKind, ShopItemType rightKind) {
  auto buy = [this](ShopItemType kind) {
    return [this, kind] {
      Purchases::OnBought(kind, [self = Ref(this)](ShopItemType) {
        if (self) self->CloseObj();
      });
      Purchases::Buy(kind, false);
    };
  };
  InitBuyButtonAction(buy(leftKind), buy(rightKind));
}

void ActivityShop::Offer(ShopItemType leftKind, ShopItemType rightKind, DateTime end, ShopItemType leftFormer,
                         ShopItemType rightFormer) {
  InitPanelShow(Products::Contents(leftKind), Products::Contents(rightKind));
  InitBuyButtonShow(leftFormer, leftKind, rightFormer, rightKind);
  CloseWhenBought(leftKind, rightKind);
  InitCountDown(end);
}

void ActivityShop::OfferByRank(const std::array<ShopItemType, 3>& kinds, DateTime end) {
  size_t left = Buyer::Rank() > 0 ? 1 : 0, right = 2;
  Offer(kinds[left], kinds[right], end, kRankedLooks[left].former, kRankedLooks[right].former);
  InitDiscountText(kRankedLooks[left].percent, kRankedLooks[right].percent);
}

void ActivityShop::SetCallBack(Action action, bool replace) {
  replace ? SetCallback(std::move(action)) : AddCallback(std::move(action));
}

// ----- nothing in the game calls these

void ActivityShop::InitSubjoinReward(const ItemPackage& leftExtra, const ItemPackage& rightExtra) {
  left->ShowExtra(leftExtra);
  right->ShowExtra(rightExtra);
}

void ActivityShop::InitPanelComplete(bool isLeftClaimed, bool isRightClaimed) {
  left->items->InitAllSoltComplete(isLeftClaimed);
  right->items->InitAllSoltComplete(isRightClaimed);
}

void ActivityShop::InitBuyButtonComplete(bool isLeftBought, bool isRightBought) {
  left->ShowBought(isLeftBought);
  right->ShowBought(isRightBought);
}

void ActivityShop::ApplyCallBack() { DelegateX::InvokeSafely(std::exchange(callback, nullptr)); }

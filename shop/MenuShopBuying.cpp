// The shop's one front for the features; the work is that of Purchases, Buyer and ShopDoors.
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "shop/Buyer.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/ShopDoors.h"
#include "shop/offers/SubscriptionPanel.h"

void MenuShop::BuyItem(ItemType kind, bool isVip) { Purchases::Buy(kind, isVip); }

void MenuShop::RegistOnBuyItemSuccessEvent(ItemType kind, std::function<void(ItemType)> action) {
  Purchases::OnBought(kind, std::move(action));
}

void MenuShop::RegistOnBuyItemSuccessEvent(std::function<void(ItemType)> action) {
  Purchases::OnBought(std::move(action));
}

void MenuShop::OnBuyItemSuccess(ItemType kind) { Purchases::GrantWithoutStore(kind); }
int MenuShop::GetUserBuyerRank() { return Buyer::Rank(); }

bool MenuShop::CanMenuShop() {
  return ShopDoors::Instance().ShopBodyUI() ||
         (Exists() && Instance()->showRewardPanel && Instance()->showRewardPanel->IsBusy());
}

void MenuShop::SetCallBack(Action closed) { ShopDoors::Instance().SetCallBack(std::move(closed)); }
void MenuShop::ShowNoConnection() { ShopDoors::Instance().ShowNoConnection(); }

void MenuShop::ShowSubscriptionPanel(Action afterShown, Action closed) {
  SubscriptionPanel::Show(std::move(afterShown), std::move(closed));
}

// ----- nothing in the game calls these

void MenuShop::AchieveAndGetReward(ItemType kind, double quickGet) {
  AchieveAndGetReward(Products::Ordered(kind), quickGet, nullptr, true);
}

void MenuShop::ShopCloseAction() { ShopDoors::Instance().ShopCloseAction(); }

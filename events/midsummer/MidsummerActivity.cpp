#include "events/midsummer/MidsummerActivity.h"

#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/OfferGate.h"
#include "activities/shops/ActivityShop.h"
#include "activities/shops/ShopButton.h"
#include "events/midsummer/panels/MidsummerBonfireBar.h"
#include "events/midsummer/panels/MidsummerButtons.h"
#include "events/midsummer/rules/Bonfires.h"
#include "gameplay/GameEvent.h"
#include "shop/MenuRelocationText.h"
#include "shop/Products.h"

namespace {

using enum ShopItemType;

constexpr const char *kCoupons = "MidsummerCountButton", *kGuide = "MidsummerCouponGuide",
                     *kShop = "MidsummerShopPanel";
constexpr const char* kGuideSeen = "MidsummerCouponGuide";
constexpr int kImportance = 100;

Static<ListenerToken> winListener;  // outlives the event's object, which ends with the map

}  // namespace

void MidsummerActivity::AddProducts() {
  for (ShopItemType kind : {MidsummerSmallPackage, MidsummerBigPackage})
    Products::Add({.kind = kind, .source = kName, .name = "Midsummer_Shop", .picture = "midsummer:Coupon"});
}

void MidsummerActivity::Init(DateTime start, DateTime end) {
  MapConflictActivity::Init(start, end);
  ShopButton::Mount(*this, kCoupons, endTime, [this] { OpenCoupons(); });
  Bonfires::PayChests();
  RenewBadge();
  PopUp();
}

void MidsummerActivity::OnWinGameAttach() {
  GameEvent::OnWinGame().Remove(winListener);
  winListener = GameEvent::OnWinGame().Add([end = endTime](int, int) { Bonfires::Win(end); });
}

void MidsummerActivity::PopUp() {
  if (Bonfires::IsShopOpen()) {
    OfferGate::Ask(RequestFor(kShop, [this](Object& panel) { ShowShop(panel); }), {}, kImportance);
  } else if (Bonfires::Coupons() > 0 && Preferences::GetInt(kGuideSeen) == 0) {
    Preferences::SetInt(kGuideSeen, 1);
    AutoPopMountUI({}, kImportance, kGuide);
  }
}

void MidsummerActivity::OpenCoupons() {
  if (!Bonfires::IsShopOpen()) return (void)PopMountUI(kGuide);
  SetHasLoadShopPrice();
  PopMountUI(kShop, [this](Object& panel) { ShowShop(panel); });
}

void MidsummerActivity::ShowShop(Object& panel) {
  auto& shop = *panel.Get<ActivityShop>();
  shop.InitPanelShow(Products::Contents(MidsummerSmallPackage), Products::Contents(MidsummerBigPackage));
  shop.InitBuyButtonShow(MidsummerSmallPackage, MidsummerSmallPackage, MidsummerBigPackage, MidsummerBigPackage);
  for (ActivityShopOffer* offer : {shop.left.Get(), shop.right.Get()}) offer->formerPrice->object->SetActive(false);
  shop.InitCountDown(Bonfires::ShopEnd());
}

void MidsummerActivity::Open() {
  PopMountUI(
      opens, [this](Object& panel) { panel.Get<MidsummerBonfireBar>()->Init(*this); }, [this] { RenewBadge(); });
}

void MidsummerActivity::RenewBadge() {
  if (ActivityMapUI* button = GetMapButton()) button->object->Get<MidsummerBonFireButton>()->RenewSlider();
}

void MidsummerActivity::ActivityShutDown() {
  MapConflictActivity::ActivityShutDown();
  Bonfires::PayChests();
}

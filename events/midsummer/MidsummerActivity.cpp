#include "events/midsummer/MidsummerActivity.h"

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/shops/ActivityShop.h"
#include "activities/shops/ShopButton.h"
#include "engine/core/WhileThere.h"
#include "events/midsummer/panels/MidsummerButtons.h"
#include "events/midsummer/rules/Bonfires.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/Note.h"
#include "shop/Products.h"
#include "shop/offers/OfferGate.h"
#include "ui/kit/items/ItemFlights.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

using enum ShopItemType;

constexpr const char *kCoupons = "MidsummerCountButton", *kGuide = "MidsummerCouponGuide",
                     *kShop = "MidsummerShopPanel";
constexpr const char* kGuideSeen = "MidsummerCouponGuide";
constexpr double kUntilChests = 2;  // seconds, of which the flight takes one

const Note<bool> bringsCoupon{"MidsummerCoupon"};  // the last bonfire

void NoteGuideSeen(Object&) { Preferences::SetInt(kGuideSeen, 1); }

}  // namespace

void MidsummerActivity::AddProducts() {
  for (ShopItemType kind : {MidsummerSmallPackage, MidsummerBigPackage})
    Products::Add({.kind = kind, .source = kName, .name = "Midsummer_Shop", .picture = "midsummer:Coupon"});
}

void MidsummerActivity::Init(DateTime start, DateTime end) {
  CollectingEvent::Init(start, end);
  Bonfires::OpenShop(end);
  MountCoupons();
  if (onItsWay == 0) Bonfires::PayChests();
  RenewBadge();
  PopUp();
}

// ----- a burning level was won

std::function<void()> MidsummerActivity::IconBrings() {
  return [] {
    ActivityManager::AddItemSnyDic(kName, 1);
    bringsCoupon.Set(Bonfires::Win());
  };
}

bool MidsummerActivity::SynGetIconItem(int count) {
  NotePlayed();
  auto fly = [](Object* button, const char* picture, int number, Action landed, bool isLeft) {
    if (button) ItemFlights::PlayMapIconItemJumpIn(button, Assets::Load<Sprite>(picture), number, landed, isLeft);
  };
  if (bringsCoupon.Take()) fly(couponButton.Get(), "midsummer:Coupon", 1, nullptr, false);
  ActivityMapUI* button = GetMapButton();
  fly(button ? button->object : nullptr, "midsummer:Flame", count, WhileThere(this, [this] { ShowFires(0); }), true);
  CallAfter("chests", kUntilChests, [this] {
    Bonfires::PayChests();
    Landed();
  });
  ActivityManager::blockToWaitList->push_back([self = Ref(this)] { return !self || self->onItsWay == 0; });
  return true;
}

// The count goes on towards the chest that it had before: "10/10".
void MidsummerActivity::ShowFires(int onTheirWay) {
  ActivityMapUI* button = GetMapButton();
  int now = Bonfires::Num(), target = Bonfires::NextTarget(now - onItsWay);
  if (button) button->object->Get<MidsummerBonFireButton>()->RenewSlider(now - onTheirWay, target);
}

void MidsummerActivity::RenewBadge() { ShowFires(onItsWay); }

// ----- coupons and their market

void MidsummerActivity::MountCoupons() {
  if (Bonfires::Coupons() == 0 && !Bonfires::IsShopOpen()) return;
  ShopButton::Mount(
      *this, kCoupons, endTime, [this] { OpenCoupons(); },
      [self = Ref(this)](Object& button) { self->couponButton = button; });
}

// Once for the first coupon, and once for each market.
void MidsummerActivity::PopUp() {
  if (Bonfires::IsShopOpen()) {
    PlayerPrefLink<DateTime> shown("MidsummerShopShown");
    if (shown.GetValue() == Bonfires::ShopEnd()) return;
    auto show = [this, shown](Object& panel) mutable {
      shown.SetValue(Bonfires::ShopEnd());
      ShowShop(panel);
    };
    OfferGate::AskOnce(RequestFor(kShop, show), PopupOrder::kNotice);
  } else if (Bonfires::Coupons() > 0 && Preferences::GetInt(kGuideSeen) == 0) {
    AutoPopMountUI({}, PopupOrder::kNotice, kGuide, NoteGuideSeen);
  }
}

void MidsummerActivity::OpenCoupons() {
  if (!Bonfires::IsShopOpen()) return (void)PopMountUI(kGuide, NoteGuideSeen);
  PopShop(kShop, [this](Object& panel) { ShowShop(panel); });
}

void MidsummerActivity::ShowShop(Object& panel) {
  panel.Get<ActivityShop>()->Offer(MidsummerSmallPackage, MidsummerBigPackage, Bonfires::ShopEnd());
}

void MidsummerActivity::ActivityShutDown() {
  CollectingEvent::ActivityShutDown();
  Bonfires::PayChests();
}

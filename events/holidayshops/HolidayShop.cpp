#include "events/holidayshops/HolidayShop.h"

#include "activities/frame/Activities.h"
#include "activities/frame/OfferGate.h"
#include "activities/shops/ActivityShop.h"
#include "events/holidayshops/panels/HolidayShopPanel.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/CommonModel.h"

void HolidayShop::Init(DateTime start, DateTime end) {
  TimedActivity::Init(start, end);
  if (CanShowShop()) OfferGate::Ask(RequestFor(opens, [this](Object& panel) { Fill(panel); }), Returns(), importance);
}

void HolidayShop::Open() {
  PopMountUI(opens, [this](Object& panel) { Fill(panel); });
}

void HolidayShop::Fill(Object& panel) {
  SetHasLoadShopPrice();
  panel.Get<HolidayShopPanel>()->Show(endTime);
}

// ----- the ocean season

PopCounts OceanSeasonActivity::Returns() const {
  constexpr int kLastLevelWithFewOffers = 49;
  return CommonModel::Instance().OpenLevel() > kLastLevelWithFewOffers ? PopCounts{4, 10, 15, 20} : PopCounts{4, 10};
}

void OceanSeasonActivity::Fill(Object& panel) {
  using enum ShopItemType;
  SetHasLoadShopPrice();
  panel.Get<ActivityShop>()->OfferByRank({Ocean_Small, Ocean_Medium, Ocean_Big}, endTime);
}

// ----- Thanksgiving

bool ThanksGivingActivity::IsBlackFriday() { return Activities::IsRunning("BlackFriday"); }

// In the days after Black Friday it comes later.
PopCounts ThanksGivingActivity::Returns() const {
  DateTime now = DateTimeExpend::Now();
  bool isAfter = now >= DateTime(now.Year(), 11, 30) && now < DateTime(now.Year(), 12, 3);
  return isAfter ? PopCounts{6, 10, 15, 20} : PopCounts{4, 10, 15, 20};
}

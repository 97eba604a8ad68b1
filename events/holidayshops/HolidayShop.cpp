#include "events/holidayshops/HolidayShop.h"

#include "activities/frame/Activities.h"
#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "activities/shops/ActivityShop.h"
#include "activities/shops/SeparateActivityShopSystem.h"
#include "events/holidayshops/STpartrickTip.h"
#include "events/holidayshops/panels/HolidayShopPanel.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/CommonModel.h"
#include "profile/Wardrobe.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/hub/HubFeatures.h"

namespace {

constexpr TotalItemType kCheerleader = TotalItemType::CharacterIcon_12;

}  // namespace

void HolidayShop::Init(DateTime start, DateTime end) {
  TimedActivity::Init(start, end);
  OfferGate::Ask(RequestFor(opens, [this](Object& panel) { Fill(panel); }), Returns(), importance);
}

void HolidayShop::Open() {
  PopMountUI(opens, [this](Object& panel) { Fill(panel); });
}

void HolidayShop::Fill(Object& panel) {
  ShowPrices(panel);
  panel.Get<HolidayShopPanel>()->Show(endTime);
}

// ----- St Patrick

void STpartrickActivity::Init(DateTime start, DateTime end) {
  HolidayShop::Init(start, end);
  auto& tip = object->GetOrAdd<STpartrickTip>();
  tip.end = endTime;
  ActivitiesUIPanelSystem::SubscribeActivityMessage(&tip);
}

void STpartrickActivity::ActivityShutDown() {
  HolidayShop::ActivityShutDown();
  if (STpartrickTip::GetSTpartrickTurnTableFree() == STpartrickTip::Owed)
    HubFeatures::storeSpin(ShopItemType::TurntableChance);
}

// ----- the ocean season

PopCounts OceanSeasonActivity::Returns() const {
  constexpr int kLastLevelWithFewOffers = 49;
  return CommonModel::Instance().OpenLevel() > kLastLevelWithFewOffers ? PopCounts{4, 10, 15, 20} : PopCounts{4, 10};
}

void OceanSeasonActivity::Fill(Object& panel) {
  using enum ShopItemType;
  ShowPrices(panel);
  panel.Get<ActivityShop>()->OfferByRank({Ocean_Small, Ocean_Medium, Ocean_Big}, endTime);
}

// ----- Thanksgiving

// In the days after Black Friday it comes later.
PopCounts ThanksGivingActivity::Returns() const {
  DateTime now = DateTimeExpend::Now();
  bool isAfter = now >= DateTime(now.Year(), 11, 30) && now < DateTime(now.Year(), 12, 3);
  return isAfter ? PopCounts{6, 10, 15, 20} : PopCounts{4, 10, 15, 20};
}

// ----- the cheerleader

void CheerleaderShopActivity::Init(DateTime start, DateTime end) {
  Wardrobe::Owns(kCheerleader) ? StayAway() : TimedActivity::Init(start, end);
}

void CheerleaderShopActivity::Open() {
  PopMountUI(opens, [this](Object& panel) {
    panel.Get<SeparateShopPanel>()->Show(
        {.endDay = endTime, .shopItemParams = {ShopItemType::Cheerleader_Character_Pack}});
  });
}

void CheerleaderShopActivity::OnCharacterUnlocked(int) {
  if (instance() && Wardrobe::Owns(kCheerleader)) instance()->RemoveMapButton();
}

// ----- nothing in the game calls these

bool ThanksGivingActivity::IsBlackFriday() { return Activities::IsRunning("BlackFriday"); }

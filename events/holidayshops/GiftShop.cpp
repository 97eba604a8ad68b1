#include "events/holidayshops/GiftShop.h"

#include "activities/panels/EventNotice.h"
#include "events/holidayshops/panels/GiftShopPanel.h"
#include "events/holidayshops/rules/Presents.h"
#include "foundation/plain/ItemPackage.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/Panels.h"

const Presents& GiftShop::presents() const { return *Presents::Of(activityName); }

void GiftShop::Fill(Object& panel) {
  HolidayShop::Fill(panel);
  auto& shop = *panel.Get<GiftShopPanel>();
  shop.ShowPresents(presents());
  shop.ended = [self = Ref(this)](OfferPanel::End end) {
    if (self && end == OfferPanel::End::Bought) self->OpenAgain();
  };
}

void GiftShop::OpenAgain() {
  auto fill = [this](Object& panel) {
    Fill(panel);
    panel.Get<GiftShopPanel>()->Unlock();
  };
  PopMountUI(opens, fill, nullptr, InsertMode::Next);
}

void GiftShop::ActivityShutDown() {
  HolidayShop::ActivityShutDown();
  presents().GiveLeft();
}

// ----- Black Friday

bool BlackFridayShopActivity::RegisterShowUpdate() {
  constexpr int kImportance = 200;
  auto show = [this](EventNotice& welcome) {
    welcome.Show(
        notice, {EventNotice::Hour::Night, "BlackFriday_Shop", "BlackFriday_Welcome", "BlackFriday_Look", {}, endTime});
  };
  auto closed = [this](bool isAccepted) {
    if (isAccepted) Open();
  };
  OfferGate::Ask(EventNotice::Request(*this, "BlackFridayNotify", show, closed), {}, kImportance);
  return true;
}

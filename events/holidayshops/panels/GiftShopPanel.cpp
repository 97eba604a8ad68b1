#include "events/holidayshops/panels/GiftShopPanel.h"

#include "activities/shops/OfferLock.h"
#include "content/remote/ConfigManager.h"
#include "engine/core/WhileThere.h"
#include "engine/ui/Image.h"
#include "events/holidayshops/rules/Presents.h"
#include "foundation/plain/UIGray.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/common/AnnotationController.h"

void GiftOffer::Take() { object->GetAbove<GiftShopPanel>()->Take(*this); }

void GiftShopPanel::Show(DateTime end) {
  HolidayShopPanel::Show(end);
  countDown->object->SetActive(ConfigManager::Instance().GetValue_bool(RemoteConfigType::IfActivityShopUseEndTime));
}

void GiftShopPanel::ShowPresents(const Presents& which) {
  presents = &which;
  bool isBought = presents->IsBought();
  paid->button->SetActive(!isBought);
  paid->complete->SetActive(isBought);
  for (size_t i = 0; i < free.size(); ++i) {
    bool isTaken = isBought && !presents->IsOpen(i);
    free[i]->button->SetActive(!isTaken);
    free[i]->complete->SetActive(isTaken);
    free[i]->lock->object->SetActive(!isBought);
    auto* face = free[i]->button->Get<Image>();
    isBought ? UIGray::Recovery(face) : UIGray::SetUIGray(face);
  }
}

void GiftShopPanel::Unlock() {
  for (const Ref<GiftOffer>& offer : free) {
    offer->lock->object->SetActive(true);
    offer->lock->SpringOpen();
  }
}

void GiftShopPanel::Take(GiftOffer& offer) {
  size_t which = std::ranges::find(free, &offer, [](const auto& one) { return one.Get(); }) - free.begin();
  if (!presents->IsBought()) {
    AnnotationController::Instance()->CreateAnnotation("Get it for free after purchase");
    return offer.lock->Rattle();
  }
  offer.button->SetActive(false);
  offer.complete->SetActive(true);
  presents->Give(which, WhileThere(this, [this] {
                   if (!presents->IsBought()) Close();
                 }));
}

// The panel of a shop where something comes free with what is bought: it lies under a lock until then.
#pragma once

#include "events/holidayshops/panels/HolidayShopPanel.h"

class OfferLock;
struct Presents;

// One offer's way to the player. Of what is paid for, `lock` is none.
class GiftOffer : public Component {
 public:
  Ref<Object> button, complete;
  OptionalRef<OfferLock> lock;
  FIELDS(GiftOffer, button, complete, lock)
  METHODS(GiftOffer, Take)

  void Take();
};

class GiftShopPanel : public HolidayShopPanel {
 public:
  Ref<GiftOffer> paid;
  std::vector<Ref<GiftOffer>> free;
  FIELDS_ON(HolidayShopPanel, paid, free)

  void Show(DateTime end) override;
  void ShowPresents(const Presents& which);
  void Unlock();
  void Take(GiftOffer& offer);

 private:
  const Presents* presents = nullptr;
};

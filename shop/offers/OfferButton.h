// A button beside the map that leads to one of the shop's own offers, and is gone while that has nothing to offer.
#pragma once

#include "engine/objects/Object.h"
#include "engine/time/DateTime.h"

class CountDownBar;

class OfferButton : public Component {
 public:
  ENUM_IN_CLASS(Offer, FirstCharge, NoAds, Membership)
  Offer offer = Offer::FirstCharge;
  OptionalRef<CountDownBar> countdown;
  FIELDS(OfferButton, offer, countdown)
  METHODS(OfferButton, OnClick)

  void OnClick();
  void OnStart() override { Refresh(); }

 private:
  bool IsOffered() const;
  DateTime End() const;
  void Refresh();
};

// One package for money, with a reason to buy it: a label such as "300% More" or "200%", and what the same costs
// otherwise. An event derives its template from "Activities/PackageOffer", for its own colours, label and picture.
#pragma once

#include "engine/time/DateTime.h"
#include "foundation/plain/ShopItemType.h"
#include "shop/offers/OfferPanel.h"

class CountDownBar;
class LocalizedText;
class MenuRelocationText;
class ProductCard;

class PackageOffer : public OfferPanel {
 public:
  struct Label {
    int percent = 0;
    ShopItemType former = ShopItemType::None;  // crossed out; none: nothing is
  };

  Ref<ProductCard> card;
  Ref<MenuRelocationText> originalPriceText;
  Ref<LocalizedText> discountText;
  Ref<CountDownBar> countDown;
  FIELDS_ON(OfferPanel, card, originalPriceText, discountText, countDown)

  void Offer(ShopItemType kind, const Label& label, DateTime end);
};

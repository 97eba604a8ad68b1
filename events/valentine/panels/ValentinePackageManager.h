// The offer of the event: a small package, and a large one for who has bought one before, in whatever year.
#pragma once

#include "engine/time/DateTime.h"
#include "shop/ShopItemType.h"
#include "shop/offers/OfferPanel.h"

class CountDownBar;
class ItemPackage;
class LocalizedText;
class MenuRelocationText;
class ProductCard;

class ValentinePackageManager : public OfferPanel {
 public:
  Ref<ProductCard> card;
  Ref<MenuRelocationText> originalPriceText;
  Ref<LocalizedText> discountText;
  Ref<CountDownBar> countDown;
  FIELDS_ON(OfferPanel, card, originalPriceText, discountText, countDown)

  void InitPackage(DateTime end);

  // ----- of both ranks, also without a panel
  static ShopItemType KindOf(int rank);
  static ItemPackage ContentsOf(int rank);
  static void NoteBought();
};

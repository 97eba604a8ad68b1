#include "activities/shops/PackageOffer.h"

#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "shop/MenuRelocationText.h"
#include "shop/ProductCard.h"
#include "ui/kit/timers/CountDownBar.h"

void PackageOffer::Offer(ShopItemType kind, const Label& label, DateTime end) {
  card->Show(kind);
  originalPriceText->object->SetActive(label.former != ShopItemType::None);
  if (label.former != ShopItemType::None) originalPriceText->SetType(label.former);
  discountText->SetParameter("NUMBER", Str(label.percent));
  countDown->CountTo(end);
}

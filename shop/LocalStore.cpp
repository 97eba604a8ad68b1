#include "shop/LocalStore.h"

#include "engine/services/Store.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/plain/CoinText.h"
#include "shop/IAPManager.h"
#include "shop/ProductCard.h"
#include "shop/Products.h"

void LocalStore::OnEnable() {
  std::optional<Store::Listing> listing = Store::Asking();
  if (!listing) return;
  question->SetParameter("NAME", Localization::Written(listing->name), false);
  question->SetParameter("PRICE", Store::PriceText(listing->productId));
  ShopItemType kind = IAPManager::KindOf(listing->productId);
  ShowProductPicture(*picture, kind);
  int amount = Products::Contents(kind).coinNum();
  coins->content = CoinText(amount);
  coins->object->Parent()->SetActive(amount > 0);
}

void LocalStore::Answer(bool buys) {
  Store::AnswerByPlayer(buys);
  Destroy(object);
}

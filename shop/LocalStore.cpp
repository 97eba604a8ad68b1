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
  auto [least, most] = Products::CoinsOf(kind);
  coins->content = least == most ? CoinText(least) : Str(CoinText(least), "~", CoinText(most));
  coins->object->Parent()->SetActive(most > 0);
}

void LocalStore::Answer(bool buys) {
  Store::AnswerByPlayer(buys);
  Destroy(object);
}

#include "shop/LocalStore.h"

#include "engine/services/Store.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "shop/IAPManager.h"
#include "shop/ProductCard.h"

void LocalStore::OnEnable() {
  std::optional<Store::Listing> listing = Store::Asking();
  if (!listing) return;
  question->SetParameter("NAME", Localization::Written(listing->name), false);
  question->SetParameter("PRICE", Store::PriceText(listing->productId));
  ShowProductPicture(*picture, IAPManager::KindOf(listing->productId));
}

void LocalStore::Answer(bool buys) {
  Store::AnswerByPlayer(buys);
  Destroy(object);
}

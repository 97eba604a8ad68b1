#include "shop/ProductCard.h"

#include "ads/AdsSDKManager.h"
#include "economy/EventItems.h"
#include "engine/draw/Sprite.h"
#include "engine/text/Localization.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/GameStrings.h"
#include "shop/MenuRelocationText.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

void ShowProductPicture(Image& image, ShopItemType kind) {
  const Product* product = Products::Find(kind);
  if (product && !product->picture.empty()) {
    image.sprite = Assets::Load<Sprite>(product->picture);
    return;
  }
  SpriteManager::GetShopSpriteAsync(kind, [shown = Ref(&image)](Asset<Sprite> sprite) {
    if (shown) shown->sprite = sprite;
  });
}

bool ShowsNoAdsBadge(ShopItemType kind) {
  const Product* product = Products::Find(kind);
  return product && !product->keepsAds && !AdsSDKManager::IsNoAds();
}

// Its numbers are written in the player's language.
void ProductCard::Wake() {
  Localization::Changed().Add(this, [this] { OnEnable(); });
}

void ProductCard::OnEnable() {
  if (kind != ShopItemType::None) Show(kind);
}

void ProductCard::Buy() { Purchases::Buy(kind, forMembers); }

void ProductCard::Show(ShopItemType product) {
  kind = product;
  if (picture) ShowProductPicture(*picture, kind);
  const Product* known = Products::Find(kind);
  if (productName && known) productName->SetTerm(known->name);
  if (price) price->SetType(kind, forMembers);
  ItemPackage contents = Products::Offered(kind);
  EventItems::ExchangeBought(contents);  // feathers for a full bar come as coins
  ShowItems(contents);
  SetActive(noAdsBadge, tellsOfAdverts && ShowsNoAdsBadge(kind));
}

void ProductCard::ShowItems(ItemPackage contents) {
  if (coins) {
    coins->content = CoinText(contents.coinNum());
    contents.RemoveItem(TotalItemType::Coin, -1);
  }
  if (items) FillSlots(contents);
}

void ProductCard::FillSlots(const ItemPackage& contents) {
  while (items->ChildCount() < contents.GetItemCount()) Instantiate(items->Child(0), items.Get());
  for (int i = 0; i < items->ChildCount(); ++i) {
    items->Child(i)->SetActive(i < contents.GetItemCount());
    if (i >= contents.GetItemCount()) continue;
    SubItemData item = contents.GetItem(i);
    ItemSlot& slot = *items->Child(i)->Get<ItemSlot>();
    slot.SetImageAndNumber(item.type, item.num);
    slot.SetText(GameStrings::ToSlotString(item));
    slot.SetInfinity(ItemPackage::IsTotalItemTypeInfinity(item.type));
  }
}

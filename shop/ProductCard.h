// Shows one product on an offer or a row: its picture, name, contents and price. Each part may be left out.
#pragma once

#include "engine/objects/Template.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/plain/ShopItemType.h"

class Image;
class LocalizedText;
class MenuRelocationText;
class Text;

class ProductCard : public Component {
 public:
  ShopItemType kind = ShopItemType::None;
  OptionalRef<Image> picture;
  OptionalRef<LocalizedText> productName;
  OptionalRef<Text> coins;    // with it, the coins get no slot
  OptionalRef<Object> items;  // its first child is the slot that is copied
  OptionalRef<MenuRelocationText> price;
  OptionalRef<Object> noAdsBadge;
  FIELDS(ProductCard, kind, picture, productName, coins, items, price, noAdsBadge)
  METHODS(ProductCard, Buy)

  bool forMembers = false;     // at their prices
  bool tellsOfAdverts = true;  // that buying it ends them
  void Show(ShopItemType product);
  void Buy();
  void Wake() override;
  void OnEnable() override;

 private:
  void ShowItems(ItemPackage contents);
  void FillSlots(const ItemPackage& contents);
};

void ShowProductPicture(Image& image, ShopItemType kind);
bool ShowsNoAdsBadge(ShopItemType kind);  // buying it would end the adverts

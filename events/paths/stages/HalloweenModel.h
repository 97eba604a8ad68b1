// What Halloween sells: three packages, on a shop page of its own while the event runs.
#pragma once

#include "shop/ShopBodyUIRootPanel.h"

namespace HalloweenModel {

bool IsCanOpenShop();
void AddProducts();  // an order needs no running event

}  // namespace HalloweenModel

// The usual shop with two of those on top: the smallest for who has never bought anything, else the middle one; and the
// largest.
class HalloweenShopBody : public ShopBodyUIRootPanel {
 public:
  std::vector<Ref<Object>> onTop;
  FIELDS_ON(ShopBodyUIRootPanel, onTop)

  void Wake() override;

 protected:
  bool IsOffered(ShopItemType kind) override;
};

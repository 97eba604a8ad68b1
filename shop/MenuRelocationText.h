// On the text of a button that costs money: shows its product's price, and buys it.
//
//   "Button": {"clicked": [{"target": "Label", "call": "BuyRecordItem"}]},
//   "changes": {"Label": {"MenuRelocationText": {"type": "SmallCoins"}}}
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Object.h"
#include "foundation/plain/ShopItemType.h"

class MenuRelocationText : public Component {
 public:
  ShopItemType type = ShopItemType::None;
  bool isVip = false;
  std::string priceText;  // while the store tells none; empty: the table's
  FIELDS(MenuRelocationText, type, isVip, priceText)
  METHODS(MenuRelocationText, BuyRecordItem)

  void SetType(ShopItemType kind, bool forMembers = false, std::string text = "");
  void BuyRecordItem();

  void Wake() override;
  void OnEnable() override { Refresh(); }

 private:
  void Refresh();
};

// Shows its targets only while there are store and network.
class GoogleAndInternetReliable : public Component {
 public:
  std::vector<Ref<Object>> reliableTargets;
  bool reCheck = false;  // also when that changes, not only when it is switched on
  FIELDS(GoogleAndInternetReliable, reliableTargets, reCheck)

  void Wake() override;
  void OnEnable() override;
};

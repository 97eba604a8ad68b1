// The purchase table as the shop reads it. A row that can't be read is logged with its place and isn't sold.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "foundation/plain/IAP_Item.h"
#include "foundation/plain/ShopItemType.h"

class IAPManager {
 public:
  static const std::vector<IAP_Item>& Items();
  // Null without a row.
  static const IAP_Item* Find(ShopItemType kind);
  static const IAP_Item* Find(const std::string& productId);
  static ShopItemType KindOf(const std::string& productId);  // also of a member's id; None when unknown

  // None without a row, or without contents.
  static std::optional<ItemPackage> GetRewardPackage(ShopItemType kind);
  static std::optional<ItemPackage> GetRewardPackage(const std::string& productId);
};

class MenuShop_IAP {
 public:
  // With isVip the member's, where the table has one. Empty for what isn't sold.
  static std::string GetGooglePlayProductId(ShopItemType kind, bool isVip);

  // Nothing in the game calls these.
  static std::vector<ShopItemType> DontRemoveAdslist();
};

class PurchaseModel {
 public:
  static std::optional<std::string> GetPurchasePrice(ShopItemType kind);  // "$ 1.99"
};

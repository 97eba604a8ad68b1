// What the store sells: definitions only, nothing of a player. A feature adds its own in its register.cpp, and a row
// with the price to the table PurchaseItemsConfig:
//
//   Products::Add({.kind = ShopItemType::GrowthFund, .afterPurchase = [] { Preferences::SetInt("GrowthFund_IsBuy", 1);
//   }});
//
// An order may arrive days later, with the panel closed and the event over. So both functions read tables, remote
// settings and saved values, never an object. What is only on screen listens to BuyShopSuccess, and credits nothing.
// An event's item becomes coins unless RewardManager::isItemInUse says yes or it has an immediate handler.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "economy/ItemPackage.h"
#include "engine/core/Json.h"
#include "shop/ShopItemType.h"

struct Product {
  enum Life { Consumable, Owned, Membership };

  ShopItemType kind = ShopItemType::None;
  std::string source = "IAP_Buy";           // of its coins, for the analytics
  std::function<ItemPackage()> contents{};  // asked once an order; none: its row of the table
  std::function<void()>
      afterPurchase{};                 // saved state only, one save with the contents; again to restore what is Owned
  std::string name = "Product_Offer";  // a term
  std::string picture{};               // none: one of the shop page
  Life life = Consumable;
  int periodDays = 0;     // of a membership
  bool keepsAds = false;  // else buying it ends the pop-up adverts
};

namespace Products {

void Add(Product product);               // a kind that is there already is logged, and the first stays
const Product* Find(ShopItemType kind);  // null when nobody has added it
std::vector<ShopItemType> Kinds();
ItemPackage Contents(ShopItemType kind);  // a fresh copy; empty when there is neither function nor row
void Check(ContentProblems& problems);

// For tests: a product for as long as this lives.
class Pretended {
 public:
  explicit Pretended(Product product);
  ~Pretended();

 private:
  ShopItemType kind_;
};

}  // namespace Products

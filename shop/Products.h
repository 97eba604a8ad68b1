// What the store sells: definitions only, nothing of a player. A row of the table PurchaseItemsConfig with a price and
// contents is a product. One that also does something is added by its feature, in its register.cpp:
//
//   Products::Add({.kind = ShopItemType::GrowthFund, .afterPurchase = GrowthFund::NoteBought});
//
// An order may arrive days later, with the panel closed and the event over. So both functions read tables, remote
// settings and saved values, never an object. An event's item that nobody takes any more becomes coins (EventItems.h).
//
// Who hears of a purchase. All but the first credit and save nothing:
//   Product::afterPurchase       the saved state that comes with it
//   OfferPanel::ended            who has opened the panel that sold it
//   Purchases::OnBought          a screen that sells without such a panel: right before each Buy
//   NotifyType::BuyShopSuccess   what is on screen and changes with a purchase, also with a late one
//   Purchases::granted           a feature that every purchase concerns, whether it has an object on the map or not
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/plain/ShopItemType.h"

struct Product {
  enum Life { Consumable, Owned, Membership };

  ShopItemType kind = ShopItemType::None;
  std::string source = "IAP_Buy";  // of its coins, for the analytics
  // Where the player's own state or a remote list decides; none: its row of the table. Also asked for a look, so it
  // draws nothing.
  std::function<ItemPackage()> contents{};
  bool mixesChest = false;  // the goods of its chest come among the others, in one display
  // Saved state only, one save with the contents; called again to restore what is Owned.
  std::function<void()> afterPurchase{};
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
// For a look: a chest in it is closed. Empty when there is neither function nor row.
ItemPackage Contents(ShopItemType kind);
ItemPackage Offered(ShopItemType kind);  // its row, if it has one: an order may hold more, such as what was left open
// For who hands it out: what mixes with a chest is drawn now, and what he has no use for any more becomes coins.
ItemPackage Ordered(ShopItemType kind);
struct Coins {
  int least = 0, most = 0;  // its chest draws between them
};
Coins CoinsOf(ShopItemType kind);
void Check(ContentProblems& problems);

// For tests: a product for as long as this lives, in place of the real one.
class Pretended {
 public:
  explicit Pretended(Product product);
  ~Pretended();

 private:
  ShopItemType kind_;
  std::optional<Product> real_;
};

}  // namespace Products

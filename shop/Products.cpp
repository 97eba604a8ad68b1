#include "shop/Products.h"

#include <map>
#include <set>

#include "content/tables/ChestTemplateManager.h"
#include "content/tables/PurchaseItemTemplateManager.h"
#include "economy/EventItems.h"
#include "economy/RewardManager.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "shop/IAPManager.h"

namespace {

const auto& Rows() { return Orbis::Config::PurchaseItemTemplateManager::Instance(); }

// They belong to the program, not to one run of it.
std::map<ShopItemType, Product>& All() {
  static std::map<ShopItemType, Product> products;
  return products;
}

}  // namespace

void Products::Add(Product product) {
  ShopItemType kind = product.kind;
  if (!All().emplace(kind, std::move(product)).second) LogError(Str("the product ", ToName(kind), " is added twice"));
}

const Product* Products::Find(ShopItemType kind) {
  if (All().contains(kind)) return &All().at(kind);
  if (!IAPManager::GetRewardPackage(kind)) return nullptr;
  static std::map<ShopItemType, Product> byRow;
  return &byRow.try_emplace(kind, Product{.kind = kind}).first->second;
}

std::vector<ShopItemType> Products::Kinds() {
  std::set<ShopItemType> kinds;
  for (const auto& [kind, product] : All()) kinds.insert(kind);
  for (const IAP_Item& item : IAPManager::Items()) {
    if (ShopItemType kind = IAPManager::KindOf(item.IAP_id); Find(kind)) kinds.insert(kind);
  }
  return {kinds.begin(), kinds.end()};
}

ItemPackage Products::Contents(ShopItemType kind) {
  const Product* product = Find(kind);
  return product && product->contents ? product->contents()
                                      : IAPManager::GetRewardPackage(kind).value_or(ItemPackage());
}

ItemPackage Products::Offered(ShopItemType kind) { return IAPManager::GetRewardPackage(kind).value_or(Contents(kind)); }

ItemPackage Products::Ordered(ShopItemType kind) {
  ItemPackage goods = Contents(kind);
  const Product* product = Find(kind);
  if (product && product->mixesChest)
    goods = RewardManager::RemoveChest(goods, 1) + RewardManager::SeparateChest(goods);
  EventItems::ExchangeBought(goods);
  return goods;
}

Products::Coins Products::CoinsOf(ShopItemType kind) {
  ItemPackage goods = Contents(kind);
  Coins coins{goods.coinNum(), goods.coinNum()};
  for (const SubItemData& item : goods.GetItems()) {
    if (!ItemPackage::IsTotalTypeChest(item.type)) continue;
    const auto& chest = *Orbis::Config::ChestTemplateManager::Instance().GetChestTemplate(static_cast<int>(item.type));
    int sure = ToPackage(chest.Rewards).coinNum();
    coins = {coins.least + sure, coins.most + sure};
    for (const Orbis::Config::DrawnEntry& drawn : chest.Draws) {
      if (drawn.Name == ToName(TotalItemType::Coin)) coins = {coins.least + drawn.Least, coins.most + drawn.Most};
    }
  }
  return coins;
}

void Products::Check(ContentProblems& problems) {
  auto expect = [&](bool good, ShopItemType kind, const char* found, const char* expected) {
    if (!good) problems.push_back({"data/tables/PurchaseItemsConfig.txt", ToName(kind), found, expected});
  };
  // Without its row, a product's button says BUY and does nothing.
  std::set<ShopItemType> products;
  for (const auto& [kind, product] : All()) products.insert(kind);
  for (const auto& [number, name] : NamesOf<ShopItemType>().byValue) products.insert(ShopItemType{number});
  for (ShopItemType kind : products)
    expect(kind == ShopItemType::None || Rows().GetItemTemplate(static_cast<int>(kind)), kind, "no row",
           "one with its ItemId");
  for (const auto& row : Rows().Items()) {
    ShopItemType kind = row.Android_ID.empty() ? row.ItemId : IAPManager::KindOf(row.Android_ID);
    expect(products.contains(kind), kind, "a row of no product", "a ShopItemType");
    expect(row.Price.empty() || !row.Android_ID.empty(), kind, "a price alone",
           "an Android_ID, too, or nobody can buy it");
  }
  for (const auto& [kind, product] : All()) {
    bool gives = product.contents || product.afterPurchase || IAPManager::GetRewardPackage(kind);
    expect(gives || !IAPManager::Find(kind), kind, "a product that gives nothing", "contents");
  }
}

Products::Pretended::Pretended(Product product) : kind_(product.kind) {
  if (auto real = All().extract(kind_)) real_ = std::move(real.mapped());
  Add(std::move(product));
}

Products::Pretended::~Pretended() {
  All().erase(kind_);
  if (real_) Add(std::move(*real_));
}

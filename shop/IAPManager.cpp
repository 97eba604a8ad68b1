#include "shop/IAPManager.h"

#include <algorithm>

#include "content/tables/PurchaseItemTemplateManager.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "shop/Products.h"

namespace {

using Table = Orbis::Config::PurchaseItemTemplateManager;

constexpr std::string_view kMemberEnding = ".vip";

// Empty when it can be sold.
std::string FaultOf(const Orbis::Config::PurchaseItemTemplate& row) {
  if (ToNumber<double>(row.Price).value_or(0) <= 0) return Str("the price \"", row.Price, "\", expected dollars");
  for (const ItemEntry& entry : row.Subtances) {
    if (!ParseItemType(entry.Name)) return Str("\"", entry.Name, "\", expected an item");
  }
  return "";
}

struct Catalogue {
  std::vector<IAP_Item> items;

  Catalogue() {
    for (const auto& row : Table::Instance().Items()) {
      if (row.Android_ID.empty()) continue;
      if (std::string fault = FaultOf(row); !fault.empty()) {
        LogError(Str("PurchaseItemsConfig, ItemId ", ToName(row.ItemId), ": found ", fault, "; it isn't sold"));
      } else {
        items.push_back(Table::TransferData(row));
      }
    }
  }
};
StaticObject<Catalogue> catalogue;

template <class Value>
const IAP_Item* FirstWith(Value IAP_Item::*member, const Value& value) {
  auto found = std::ranges::find(catalogue->items, value, member);
  return found == catalogue->items.end() ? nullptr : &*found;
}

std::optional<ItemPackage> IfAny(const std::optional<ItemPackage>& contents) {
  return contents && contents->GetItemCount() > 0 ? contents : std::nullopt;
}

}  // namespace

const std::vector<IAP_Item>& IAPManager::Items() { return catalogue->items; }
const IAP_Item* IAPManager::Find(ShopItemType kind) { return FirstWith(&IAP_Item::typeID, static_cast<int>(kind)); }
const IAP_Item* IAPManager::Find(const std::string& productId) { return FirstWith(&IAP_Item::IAP_id, productId); }

ShopItemType IAPManager::KindOf(const std::string& productId) {
  size_t ending = productId.ends_with(kMemberEnding) ? kMemberEnding.size() : 0;
  const IAP_Item* item = Find(productId.substr(0, productId.size() - ending));
  return item ? static_cast<ShopItemType>(item->typeID) : ShopItemType::None;
}

// Also of what is only handed out.
std::optional<ItemPackage> IAPManager::GetRewardPackage(ShopItemType kind) {
  for (const auto& row : Table::Instance().Items()) {
    if (row.ItemId == kind) return IfAny(Table::TransferData(row).subtance);
  }
  return std::nullopt;
}

std::optional<ItemPackage> IAPManager::GetRewardPackage(const std::string& productId) {
  return GetRewardPackage(KindOf(productId));
}

std::string MenuShop_IAP::GetGooglePlayProductId(ShopItemType kind, bool isVip) {
  const IAP_Item* item = IAPManager::Find(kind);
  if (!item) return "";
  std::string member = Str(item->IAP_id, kMemberEnding);
  return isVip && IAPManager::Find(member) ? member : item->IAP_id;
}

std::optional<std::string> PurchaseModel::GetPurchasePrice(ShopItemType kind) {
  const IAP_Item* item = IAPManager::Find(kind);
  return item ? std::optional("$ " + item->Price) : std::nullopt;
}

// ----- nothing in the game calls these

std::vector<ShopItemType> MenuShop_IAP::DontRemoveAdslist() {
  std::vector<ShopItemType> kinds = Products::Kinds();
  std::erase_if(kinds, [](ShopItemType kind) { return !Products::Find(kind)->keepsAds; });
  return kinds;
}

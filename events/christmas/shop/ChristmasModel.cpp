#include "events/christmas/shop/ChristmasModel.h"

#include <algorithm>

#include "engine/store/Preferences.h"
#include "profile/Wardrobe.h"
#include "shop/IAPManager.h"
#include "shop/Products.h"

using enum ShopItemType;

namespace {

constexpr const char* kPackageLevel = "ChristmasPackageShopLevel";
constexpr int kFirst = static_cast<int>(Christmas_Package_Small_2021);
constexpr int kLast = static_cast<int>(Christmas_Package_High_2021);
constexpr int kPropsForOwners = 4;

ItemPackage WithFigure() {
  ItemPackage goods = IAPManager::GetRewardPackage(Christmas_Hild_Big_2021).value();
  if (ChristmasModel::IsHasCharacter())
    goods.TryReplaceItem(ChristmasModel::kFigure, TotalItemType::BombBallBoost, kPropsForOwners);
  return goods;
}

}  // namespace

void ChristmasModel::AddProducts() {
  auto add = [](ShopItemType kind, const char* name, const char* picture, std::function<void()> afterPurchase) {
    Products::Add({.kind = kind,
                   .source = "Christmas",
                   .afterPurchase = std::move(afterPurchase),
                   .name = name,
                   .picture = picture});
  };
  Products::Add({.kind = Christmas_Hild_Big_2021,
                 .source = "Christmas",
                 .contents = WithFigure,
                 .name = "CharacterName_6",
                 .picture = "Icons/CI_6"});
  add(Christmas_Hild_Small_2021, "Christmas_Shop", "christmas:Stocking", nullptr);
  add(Christmas_Package_Small_2021, "Christmas_Shop", "christmas:Stocking", UpgradePackageLevel);
  add(Christmas_Package_Big_2021, "Christmas_Shop", "christmas:Sack", UpgradePackageLevel);
  add(Christmas_Package_High_2021, "Christmas_Shop", "christmas:Sleigh", UpgradePackageLevel);
}

bool ChristmasModel::IsHasCharacter() { return Wardrobe::Owns(kFigure); }

// ----- the packages

ShopItemType ChristmasModel::GetPackageShopType() {
  return static_cast<ShopItemType>(std::clamp(Preferences::GetInt(kPackageLevel, kFirst), kFirst, kLast));
}

void ChristmasModel::UpgradePackageLevel() {
  Preferences::SetInt(kPackageLevel, std::min(static_cast<int>(GetPackageShopType()) + 1, kLast));
}

int ChristmasModel::GetPackageDiscount(ShopItemType kind) {
  return kind == Christmas_Package_High_2021 ? 500 : kind == Christmas_Package_Big_2021 ? 300 : 200;
}

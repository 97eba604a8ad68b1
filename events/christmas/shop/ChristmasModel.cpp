#include "events/christmas/shop/ChristmasModel.h"

#include <algorithm>

#include "engine/store/Preferences.h"
#include "profile/Wardrobe.h"
#include "shop/Products.h"

using enum ShopItemType;

namespace {

constexpr const char* kPackageLevel = "ChristmasPackageShopLevel";
constexpr int kFirst = static_cast<int>(Christmas_Package_Small_2021);
constexpr int kLast = static_cast<int>(Christmas_Package_High_2021);
constexpr int kPropsForOwners = 4;

}  // namespace

void ChristmasModel::AddProducts() {
  auto add = [](ShopItemType kind, const char* name, const char* picture, std::function<void()> afterPurchase) {
    Products::Add({.kind = kind,
                   .source = "Christmas",
                   .contents = [kind] { return GetChristmasPackageReward(kind); },
                   .afterPurchase = std::move(afterPurchase),
                   .name = name,
                   .picture = picture});
  };
  add(Christmas_Hild_Big_2021, "CharacterName_6", "Icons/CI_6", nullptr);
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

ItemPackage ChristmasModel::GetChristmasPackageReward(ShopItemType kind) {
  using enum TotalItemType;
  switch (kind) {
    case Christmas_Hild_Big_2021: {
      ItemPackage package{{Coin, 15000}, {InfiniteLife, 240}};
      package.AppendAllProp(4);
      IsHasCharacter() ? package.AddItem(BombBallBoost, kPropsForOwners) : package.AddItem(kFigure, 1);
      return package;
    }
    case Christmas_Hild_Small_2021: {
      ItemPackage package{{Coin, 12000}, {InfiniteLife, 120}};
      package.AppendAllProp(1);
      return package;
    }
    case Christmas_Package_Small_2021:
      return {{Coin, 5000},
              {LineEliminationBall, 3},
              {StraightShockBalllBoost, 3},
              {InfiniteLife, 60},
              {InfiniteMoreMoveBoost, 60}};
    case Christmas_Package_Big_2021:
      return {{Coin, 18000},
              {LineEliminationBall, 5},
              {StraightShockBalllBoost, 5},
              {InfiniteEnergyBoost, 240},
              {InfiniteElfboost, 240}};
    case Christmas_Package_High_2021:
      return {{Coin, 22000},
              {LineEliminationBall, 8},
              {StraightShockBalllBoost, 8},
              {InfiniteMoreMoveBoost, 480},
              {InfiniteElfboost, 480}};
    default:
      return {};
  }
}

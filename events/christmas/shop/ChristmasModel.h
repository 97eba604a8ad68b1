// What the Christmas shop sells: two packs round the Christmas figure, and a package that gives way to the next larger
// one when it is bought.
#pragma once

#include "foundation/plain/ItemPackage.h"
#include "foundation/plain/ShopItemType.h"

class ChristmasModel {
 public:
  static constexpr TotalItemType kFigure = TotalItemType::CharacterIcon_6;

  static void AddProducts();
  static bool IsHasCharacter();
  static ShopItemType GetPackageShopType();  // the package that is offered now
  static int GetPackageDiscount(ShopItemType kind);

 private:
  static void UpgradePackageLevel();
};

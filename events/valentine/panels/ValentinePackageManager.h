// The offer of the event: a small package, and a large one for who has bought one before, in whatever year.
#pragma once

#include "activities/shops/PackageOffer.h"

class ItemPackage;

class ValentinePackageManager : public PackageOffer {
 public:
  FIELDS_ON(PackageOffer)

  void InitPackage(DateTime end);

  // ----- of both ranks, also without a panel
  static ShopItemType KindOf(int rank);
  static ItemPackage ContentsOf(int rank);
  static void NoteBought();
};

// The Christmas shop: a button for the Christmas figure, as long as the player lacks him, and one for the packages.
#pragma once

#include "activities/frame/BaseActivity.h"

class ChristmasActivityShop : public BaseActivity<ChristmasActivityShop> {
 public:
  static constexpr const char* kName = "Christmas";

  void Init(DateTime start, DateTime end) override;
  void OpenCharacterShop();
  void OpenChristmasPackageShop();
  void DeleteCharacterShopEntrance() { Destroy(characterEntrance); }

 private:
  void OfferByThemselves();
  void FillCharacterShop(Object& panel);
  void InitPackageShopPanel(Object& panel);

  Ref<Object> characterEntrance;
};

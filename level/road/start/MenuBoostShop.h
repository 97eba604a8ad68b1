// Sells a pack of one booster for coins. It stands on the common canvas, over whichever panel has asked for it.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class Image;
class LocalizedText;
class Text;

class MenuBoostShop : public Component {
 public:
  Ref<Object> boostShopBodyUI;
  Ref<Image> boostImg;
  Ref<Text> priceText;
  Ref<LocalizedText> titleText, boostDesText;
  FIELDS(MenuBoostShop, boostShopBodyUI, boostImg, priceText, titleText, boostDesText)
  METHODS(MenuBoostShop, BuyBoost, HideBoostShop)

  static MenuBoostShop* Instance();  // made at its first use; null when that fails

  void ShowBoostShop(int iBoostIndex);
  void HideBoostShop() { boostShopBodyUI->SetActive(false); }
  void BuyBoost();

 private:
  static inline Static<Ref<MenuBoostShop>> instance;
  int m_iBoostIndex = 0;
};

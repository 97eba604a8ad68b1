// One pack in the prop shop. With too few coins it leads through the coin shop and back.
#pragma once

#include "level/around/props/PropShop.h"

class Text;

class BoostShopItem : public Component {
 public:
  std::vector<Ref<Image>> icons;  // the pile that stands for the pack
  Ref<Text> price, buyNumText;
  FIELDS(BoostShopItem, icons, price, buyNumText)
  METHODS(BoostShopItem, BuyBoost)

  void SetBoost(PropType type, PropPrices::Pack offered, PropShop::BuyAction buy, PropShop& shop);
  void BuyBoost();

 private:
  bool IsAffordable() const;
  void Buy();
  void VisitCoinShop();
  void AfterCoinShop();

  PropType boostType = PropType::BombBallBoost;
  PropPrices::Pack pack;
  PropShop::BuyAction buySuccess;
  Ref<PropShop> root;
};

// Sells one package with a bonus chest: the small one to who has never bought anything, the big one to others. A tap on
// the chest shows and hides what may be in it.
#pragma once

#include "events/holidayshops/panels/HolidayShopPanel.h"
#include "foundation/plain/ShopItemType.h"
#include "foundation/plain/TotalItemType.h"

class Image;
class MenuRelocationText;
class ModuleItemSlotPanel;
class ProductCard;
class Text;

class ChestPackagePanel : public HolidayShopPanel {
 public:
  ShopItemType small = ShopItemType::None, big = ShopItemType::None;
  Ref<ProductCard> card;
  Ref<ModuleItemSlotPanel> goods, showPanel;
  Ref<Image> chest;
  Ref<Text> discount;
  FIELDS_ON(HolidayShopPanel, small, big, card, goods, showPanel, chest, discount)
  METHODS_ON(ChestPackagePanel, MenuPanel, OnSwitchShowPanelClick)

  void Show(DateTime end) override;
  void OnSwitchShowPanelClick();

 private:
  void ShowChest(TotalItemType type);

  bool isAnim = false;
};

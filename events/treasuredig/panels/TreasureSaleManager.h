// The shovel sale. Its panel shows one package and starts its purchase; the shop grants it (rules/DigSale.h).
#pragma once

#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/panels/MenuPanel.h"

class ItemPackage;
class MenuRelocationText;
class ModuleItemSlotPanel;

class TreasureSaleManager : public MenuPanel {
 public:
  Ref<ModuleItemSlotPanel> itemSlotPanel;
  Ref<MenuRelocationText> moneyText;
  FIELDS_ON(MenuPanel, itemSlotPanel, moneyText)
  METHODS_ON(TreasureSaleManager, MenuPanel, BuyClick)

  void InitSalePanel(const ItemPackage& data, int saleLevel);
  void ShowSalePanel();  // it waits for the store, and closes when that doesn't come
  void BuyClick();
  void QuitPanel(bool buySuccess);

 private:
  void ReportClosing();

  int level = 0;
  bool canRecordData = false;  // the player has seen a real offer
  bool hasBought = false;
};

// On a sale's button, which goes when the sale is over.
class TreasureCountDownTimer : public Component, public ICountDownAttach {
 public:
  Ref<CountDownBar> countDown;
  FIELDS(TreasureCountDownTimer, countDown)

  void Init(DateTime targetTime);
  void CountDownOver() override { object->SetActive(false); }
};

// A tip beside a sale, which only closes.
class AnniversaryTreasureSaleManager : public Component {
 public:
  METHODS(AnniversaryTreasureSaleManager, CloseSaleTip)
  void CloseSaleTip() { object->SetActive(false); }
};

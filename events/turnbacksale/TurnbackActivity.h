// The undo sale on the map: its button on the sale's day, and its panel.
#pragma once

#include "activities/frame/PermanentActivity.h"
#include "activities/shops/PackageOffer.h"

class TurnbackActivity : public PermanentActivity {
 public:
  static constexpr const char* kName = "TurnbackSale";  // "TurnbackActivity" is the undo's own gift
  static constexpr int OPEN_LEVEL_NUM = 15;             // it comes after that level

  bool IsInActivity() override;
  void InitActivity() override;

 private:
  PanelRequest TurnbackSalePanel();
  void ClickTurnbackSaleBtn();
};

class TurnbackTimeSaleManager : public PackageOffer {
 public:
  FIELDS_ON(PackageOffer)

  void InitSalePanel(int rank, DateTime end);  // it closes then
};

// The fund's panel: what it pays in all, its price, and a row for each milestone.
#pragma once

#include "shop/offers/OfferPanel.h"

class BaseFillBar;
class LocalizedText;
class Text;

class GrowthFundItem : public Component {
 public:
  Ref<LocalizedText> level;
  Ref<Text> coins;
  Ref<BaseFillBar> slider;
  Ref<Object> claimBtnBlue, claimBtnGreen, claimed;  // reached but not bought; due; paid
  FIELDS(GrowthFundItem, level, coins, slider, claimBtnBlue, claimBtnGreen, claimed)
  METHODS(GrowthFundItem, Claim)

  int milestone = 0;

  void SetPackState();
  void Claim();
};

class GrowthFundPanel : public OfferPanel {
 public:
  Ref<Object> buyBtn;
  Ref<Text> total;
  Ref<Object> content;  // its one row is copied
  FIELDS_ON(OfferPanel, buyBtn, total, content)

  void Wake() override;
  void OnEnable() override;

 protected:
  void OnBought() override { Refresh(); }

 private:
  void Refresh();
};

// What is offered before a hard or heroic level: the smallest package to who has never bought, else one of three.
#pragma once

#include "shop/offers/OfferPanel.h"

class LocalizedText;

class HardLevelPostPanel : public OfferPanel {
 public:
  Ref<LocalizedText> tipText, discountText;
  Ref<Object> hardLevelArea, heroicLevelArea;
  FIELDS_ON(OfferPanel, tipText, discountText, hardLevelArea, heroicLevelArea)

  void OnEnable() override;

 protected:
  void OnBought() override;

 private:
  bool isHard = false;
};

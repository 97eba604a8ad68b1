// Two panels about a figure that the player may not have yet: the one that sells it, and the one that only shows it.
#pragma once

#include "activities/shops/SeparateActivityShopSystem.h"
#include "engine/time/DateTime.h"

class ChangeCharacterFit;
class CountDownBar;
class LocalizedText;

// The template "Profile/CharacterOffer". It shows the figure that the ProductCard beside it sells.
class CharacterOfferPanel : public SeparateShopPanel {
 public:
  Ref<ChangeCharacterFit> targetSlot;
  Ref<CountDownBar> countTime;
  FIELDS_ON(SeparateShopPanel, targetSlot, countTime)

  void ShowEnd(DateTime end);  // no countdown once that is past

  void OnStart() override;
};

class PreviewCharacterPanel : public Component {
 public:
  Ref<LocalizedText> describeTitle, describeText;
  Ref<ChangeCharacterFit> targetSlot;
  FIELDS(PreviewCharacterPanel, describeTitle, describeText, targetSlot)

  void InitToTarget(int index);
};

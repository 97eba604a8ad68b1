// The coin counters at the top of the screen.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class Image;
class Text;

class TopCoin : public Component {
 public:
  static inline Static<bool> canActive{true};  // its button leads to the shop

  OptionalRef<Text> text;
  OptionalRef<Image> icon;  // where coins fly to
  OptionalRef<Object> addCoinButton;
  FIELDS(TopCoin, text, icon, addCoinButton)
  METHODS(TopCoin, BuyCoin)

  void BuyCoin();
  void Frame() override { SetActive(addCoinButton, canActive); }
};

// A counter whose button always leads to the shop.
class TopGoldBar : public Component {
 public:
  METHODS(TopGoldBar, BuyGems)
  void BuyGems();
};

// While it is shown, the coins of rewards fly to its object.
class TopGoldAttach : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

 private:
  Ref<Object> formerExtraGold;
};

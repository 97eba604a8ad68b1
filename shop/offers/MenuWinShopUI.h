// The box on the win screen that offers one product, each of four once a day.
#pragma once

#include <functional>

#include "engine/core/Question.h"
#include "foundation/player/ClientNotifier.h"

class LocalizedText;
class ProductCard;

class MenuWinShopUI : public Component {
 public:
  Ref<ProductCard> bannerGraphic;  // slides in
  Ref<Object> goods, perks;        // of a pack, of the membership
  Ref<LocalizedText> coinPerk;
  FIELDS(MenuWinShopUI, bannerGraphic, goods, perks, coinPerk)
  METHODS(MenuWinShopUI, BuyItem)

  static void ForgetShown();                    // on a new day
  static inline Question<bool()> isScreenOver;  // the win screen's coins were collected

  // Calls back when an offer has slid in, or at once without one.
  void TriggerShopActive(std::function<void()> done);
  void BuyItem();

  void Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &MenuWinShopUI::DestoryBuyPanel); }
  void DestoryBuyPanel();
  void Wake() override;
};

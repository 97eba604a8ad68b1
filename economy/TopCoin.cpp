#include "economy/TopCoin.h"

#include "economy/InitScript.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"

void TopCoin::BuyCoin() {
  if (canActive) InitScript::Instance()->BuyGems();
}

void TopGoldBar::BuyGems() { InitScript::Instance()->BuyGems(); }

void TopGoldAttach::OnEnable() {
  formerExtraGold = std::exchange(MenuShop::Instance()->RewardPanel().extraGoldTop, Ref(object));
}

void TopGoldAttach::OnDisable() {
  if (!MenuShop::Exists()) return;
  Ref<Object>& landing = MenuShop::Instance()->RewardPanel().extraGoldTop;
  if (landing.Get() == object) landing = formerExtraGold;
}

#include "features/passes/screens/RetrievedRewards.h"

#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"

void ShowRetrievedRewards(const Grant& grant, Object* title, double titleHeight, std::function<void()> done) {
  constexpr double kOutOfSight = 10000;
  MenuShopRewardPanel& panel = MenuShop::Instance()->RewardPanel();
  if (title) panel.bannerHeightDelta = kOutOfSight;
  MenuShop::Instance()->ShowReward(grant, {.done = std::move(done)});
  if (title) panel.AddExtraTempUIObject(*title, {0, titleHeight});
}

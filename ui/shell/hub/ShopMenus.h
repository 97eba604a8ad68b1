// What the shell asks of the shop. The shop answers `current` with its own; without one, the shop's
// buttons open nothing and the store never becomes ready.
#pragma once

#include <functional>

#include "engine/core/Question.h"
#include "engine/time/Routine.h"
#include "level/plan/PropType.h"

class ShopMenus {
 public:
  using Action = std::function<void()>;
  static inline Question<ShopMenus*()> current;

  virtual ~ShopMenus() = default;

  // ----- the shop's page. It ends the process OpenNormalShop itself when it closes.
  virtual void ShowShopBody(bool isShow) = 0;
  virtual void SetCallBack(Action closed) = 0;
  virtual void ShowNoConnection() = 0;
  virtual void ShowLoading(bool isShow) = 0;
  virtual void PlayerCloseLoadingPanel() = 0;  // the player has cancelled a wait
  virtual void ShowNoAdsOffer() = 0;
  virtual void ShowFirstChargeOffer() = 0;
  virtual void ShowPurchased(PropType type) = 0;
  // Runs once, if the next purchase succeeds.
  virtual void RegistOnBuyItemSuccessEvent(Action bought) = 0;

  // ----- the membership
  virtual bool IsSubscribed() = 0;
  virtual void ShowSubscriptionTips() = 0;  // on the membership's panel, which is loaded if need be
  virtual void ShowSubscriptionPanel(Action shown) = 0;
  virtual void RenewSubscriptionTexts() = 0;
  virtual void CloseSubscriptionPanel(bool activeExitAction) = 0;

  // ----- the offer before a hard level
  virtual bool IsShowPushPack() = 0;
  virtual void OpenLevelPushPack() = 0;

  // ----- the app store
  virtual bool IsInitialized() = 0;
  virtual Routine TryInitPurchaser(double timeout, std::function<void(bool isReady)> onDone, int frequency) = 0;
};

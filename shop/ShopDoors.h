// How the shop's page and offers open and close, as the menu hub asks for them.
#pragma once

#include <optional>
#include <string>

#include "foundation/runtime/Singletons.h"
#include "ui/shell/hub/ShopMenus.h"
#include "ui/shell/panels/Panels.h"

class ShopDoors : public ShopMenus, public SingleTon<ShopDoors> {
 public:
  // ----- what events answer
  struct BodyName {
    std::string bundle, body;
  };
  static inline Question<std::optional<BodyName>()> GetShopBodyName;  // a page of their own
  static inline Question<bool()> offersAtClosing;  // opens something after the page, when the shop itself has nothing

  static PanelRequest NoAdsOffer();  // for who opens it otherwise than by its button

  bool isSkipClosePackage = false;                   // the next closing offers nothing
  Object* ShopBodyUI() const { return page.Get(); }  // null while it is closed
  void ShopCloseAction() { ShowShopBody(false); }

  void ShowShopBody(bool isShow) override;
  void SetCallBack(Action closed) override { callback = std::move(closed); }
  void ShowNoConnection() override;
  void ShowLoading(bool isShow) override;
  void PlayerCloseLoadingPanel() override { ShowLoading(false); }
  void ShowNoAdsOffer() override;
  void ShowFirstChargeOffer() override;
  void ShowPurchased(PropType type) override;
  void RegistOnBuyItemSuccessEvent(Action bought) override;

  bool IsSubscribed() override;
  void ShowSubscriptionTips() override { ShowSubscriptionPanel(nullptr); }
  void ShowSubscriptionPanel(Action shown) override;
  void RenewSubscriptionTexts() override;
  void CloseSubscriptionPanel(bool) override;

  bool IsShowPushPack() override;
  void OpenLevelPushPack() override;

  bool IsInitialized() override;
  Routine TryInitPurchaser(double timeout, std::function<void(bool)> onDone, int frequency) override;

 private:
  void OnClosed();

  Ref<Object> page;
  Action callback;
};

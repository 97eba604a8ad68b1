// The two dialogs over the kitchen: the ways to more materials, and the next menu for coins or an advert.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class AnnSecActivity;

class AnnSecFindMore : public MenuPanel {
 public:
  METHODS_ON(AnnSecFindMore, MenuPanel, OnLevelButtonClick, OnWheelButtonClick, OnShopButtonClick,
             OnGoldenPassButtonClick)

  void OnLevelButtonClick();
  void OnWheelButtonClick();
  void OnShopButtonClick();
  void OnGoldenPassButtonClick();

 private:
  AnnSecActivity* Event();  // null once it is over: then this closes
};

class AnnSecNextMenu : public MenuPanel {
 public:
  static constexpr const char* kAdvertToday = "AnnSecTodayHasShowAds";
  static constexpr int kPrice = 1000;  // coins

  Ref<Object> videoBtn;  // the day's one advert
  FIELDS_ON(MenuPanel, videoBtn)
  METHODS_ON(AnnSecNextMenu, MenuPanel, OnBuyRefreshClick, RewardAdsShowCallBack)

  Action renewed;  // for who shows it: it is saved already

  void OnBuyRefreshClick();
  void RewardAdsShowCallBack();
  void OnEnable() override;

 private:
  static void Renew(const char* way);
  void CloseRenewed();
};
